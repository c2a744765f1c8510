namespace Orvel;

public partial class BattleMinorObjectiveMgr
{
    public bool active;
    public BattleStarStatus? bss;
    public FunctionParamSet? fps;
    public int nReqCount;
    public float fFinishTime;
}
