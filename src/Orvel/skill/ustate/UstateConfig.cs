using System.Globalization;

namespace Orvel;

/// <summary>One kind of unit state. All characters share it: only to be read.</summary>
public sealed class UstateConfig
{
    public int nIdx;

    /// <summary>What adding it again does: see UstateMgr.</summary>
    public int nAddReplaceType;

    /// <summary>0: its time runs as the character's other states have it; else always at the same pace.</summary>
    public int nTimeScaleType;
    public int nMaxOverlap = 1;
    public long nTagMask;

    /// <summary>Whether it goes on while another hero of the user has the focus.</summary>
    public int nRunWhenFocusOut = 1;
    public int nAllowAddToInvincipal = 1;

    /// <summary>Refused by whom harder hits than this leave standing.</summary>
    public float fMaxBatiLevel = 999;
    public UstateUIDisplayConf DisplayConf;
    public UstateLogicConf[] arLogic = [];
    public PlayerBindEffectConf[] arEffect = [];
    public UstateModelEffectConf[] arMEffect = [];
    public PlayerUIEffectConf[] arUIEff = [];
    public UstateAddBattleTrigger[] arBattleTrigger = [];
    public UstateStopCond mStopCond;
    public UstateAurora? mAurora;
    public BattleAudioEvent mAudio;

    /// <summary>How a plain NPC dies with it.</summary>
    public string sDieEffect = "";
    public UstateScriptCallConf? sStartCallScript;
    public UstateScriptCallConf? sEndCallScript;
    public UstateScriptCallConf? sBehitCallScript;
    public UstateScriptCallConf? sHitCallScript;
    public UstateScriptCallConf[] arDelayScript = [];
    public UstateScriptCallConf? sTimeRepeatCallScript;
    public UstateScriptCallConf? sKillCallScript;
    public float fTimeRepeatCallInterval;

    /// <summary>For scripts.</summary>
    public FunctionParamSet? fps;

    /// <summary>Whether one of its logics changes the character's attributes or its resistances, or takes part in hits.</summary>
    public bool bContainsAttrCalc;
    public bool bContainsUstateResistance;
    public bool bContainBehitProc;
    public bool bContainHitProc;

    string? idText;
    string? triggerTag;

    /// <summary>The tags of a state's effects and of the triggers that it lends.</summary>
    public string sEffectTag => idText ??= nIdx.ToString(CultureInfo.InvariantCulture);
    public string sTriggerTag => triggerTag ??= PlayerTriggerMgr.UstateTag + sEffectTag;
}
