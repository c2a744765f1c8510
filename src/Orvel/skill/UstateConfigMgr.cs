/*
 * Creates one shared instance on first access and drops it when the registered reset runs, so
 * values written to its fields last only until then. The next access starts again from the initial
 * values below.
 */
namespace Orvel;

public partial class UstateConfigMgr
{
    static UstateConfigMgr? _inst;

    /// <summary>
    /// Runs before the first use of Instance, so the reset is registered before that property can
    /// create anything.
    /// </summary>
    static UstateConfigMgr() => StaticState.Register(() => _inst = null);

    public static UstateConfigMgr Instance => _inst ??= new();

    public int nIdx;
    public int nAddReplaceType;
    public int nTimeScaleType;
    public int nMaxOverlap = 1;
    public long nTagMask;
    public int nRunWhenFocusOut = 1;
    public int nAllowAddToInvincipal = 1;
    public float fMaxBatiLevel = 999f;
    /// <summary>
    /// Null until assigned, like the other nullable references here, so readers must check first.
    /// </summary>
    public UstateUIDisplayConf? DisplayConf;
    public UstateStopCond? mStopCond;
    public UstateAurora? mAurora;
    public BattleAudioEvent? mAudio;
    public string sDieEffect = "";
    public UstateScriptCallConf? sStartCallScript;
    public UstateScriptCallConf? sEndCallScript;
    public UstateScriptCallConf? sBehitCallScript;
    public UstateScriptCallConf? sHitCallScript;
    public UstateScriptCallConf? sTimeRepeatCallScript;
    public UstateScriptCallConf? sKillCallScript;
    public float fTimeRepeatCallInterval;
    public FunctionParamSet? fps;
    public bool bContainsAttrCalc;
    public bool bContainsUstateResistance;
    public bool bContainBehitProc;
    public bool bContainHitProc;
}
