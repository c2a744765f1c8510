namespace Orvel;

public partial class BattlePauseTimeComp : Component
{
    public Battle? mOwner;
    public int nEnemyDieCount;
    public int nSelfTeamKillCount;
    public int nClearedGroupCount;
}
