namespace Orvel;

public partial class Battle_PVE(GameModeStartParam? gsp) : Battle(gsp)
{
    public BattleMinorObjectiveMgr? mMinorObjMgr;
}
