namespace Orvel;

/// <summary>Watches the side goals of a stage and tells of each once when it is reached.</summary>
public sealed class BattleMinorObjectiveMgr(Battle owner)
{
    public sealed class MinorObjective
    {
        public bool active;
        public BattleStarStatus bss = null!;
        public FunctionParamSet? fps;
        public int nReqCount;
        /// <summary>When it was reached, in seconds of the fight.</summary>
        public float fFinishTime;
    }

    public readonly Battle mOwner = owner;
    public float fUpdateInterval = 0.1f, fLastUpdateEllaps;
    public readonly List<MinorObjective> lstObj = [];

    public int Count => lstObj.Count;
    public MinorObjective? At(int i) => (uint)i < (uint)lstObj.Count ? lstObj[i] : null;

    public void AddObjective(BattleStarStatus? bss, int reqcount, object? ofps) { }
    public void DoUpdate(float tm) { }
}
