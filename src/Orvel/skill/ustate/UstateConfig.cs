using System.Globalization;

namespace Orvel;

/// <summary>One kind of ustate. All characters share it: only to be read.</summary>
public sealed class UstateConfig
{
    public int nIdx;

    /// <summary>What adding it again does, one of <see cref="UstateRepeat"/>.</summary>
    public int nAddReplaceType;

    /// <summary>
    /// 0: its clock follows <see cref="PlayerUstateAttr.fUstateTimeRatio"/>; anything else: it does not.
    /// </summary>
    public int nTimeScaleType;
    public int nMaxOverlap = 1;
    public long nTagMask;

    /// <summary>Whether it goes on while another hero of the user has the focus.</summary>
    public int nRunWhenFocusOut = 1;
    public int nAllowAddToInvincipal = 1;

    /// <summary>A character with more super armour than this refuses it.</summary>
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

    /// <summary>The effect with which an NPC dies under this ustate, unless it is a boss; empty for none.</summary>
    public string sDieEffect = "";
    public UstateScriptCallConf? sStartCallScript;
    public UstateScriptCallConf? sEndCallScript;
    public UstateScriptCallConf? sBehitCallScript;
    public UstateScriptCallConf? sHitCallScript;
    public UstateScriptCallConf[] arDelayScript = [];
    public UstateScriptCallConf? sTimeRepeatCallScript;
    public UstateScriptCallConf? sKillCallScript;
    public float fTimeRepeatCallInterval;

    /// <summary>The attribute "Params", for scripts.</summary>
    public FunctionParamSet? fps;

    /// <summary>One of its logics adds to <see cref="PlayerUstateAttr"/>.</summary>
    public bool bContainsAttrCalc;

    /// <summary>One of its logics resists other ustates.</summary>
    public bool bContainsUstateResistance;

    /// <summary>One of its logics reacts to hits on the character.</summary>
    public bool bContainBehitProc;

    /// <summary>One of its logics changes hits by the character.</summary>
    public bool bContainHitProc;

    string? idText;
    string? triggerTag;

    /// <summary>The tag of its effects.</summary>
    public string sEffectTag => idText ??= nIdx.ToString(CultureInfo.InvariantCulture);

    /// <summary>The tag of the triggers that it lends.</summary>
    public string sTriggerTag => triggerTag ??= PlayerTriggerMgr.UstateTag + sEffectTag;
}
