namespace Orvel;

public partial class Battle_PVE : Battle
{
    public BattleMinorObjectiveMgr? mMinorObjMgr;
}
