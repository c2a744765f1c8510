/*
 * Turns one Ustate element into a UstateConfig. _ParseUstate reads the plain attributes and the
 * lists, and hands the display, the stop condition and the script calls to helpers that each build
 * one piece. The helpers are static and share no state: tag indices and the ustate's id are passed
 * in. The bContains flags are not set here; ReloadConf has _AutoCheckUstateType derive them from
 * arLogic right after each parse.
 */
using System.Xml;

namespace Orvel;

// Reads one kind of ustate. If a value is malformed, its attribute gets the default.
public sealed partial class UstateConfigMgr
{
    /// <summary>
    /// The tags come as an argument because ReloadConf runs inside the constructor, while _instance
    /// is still null. Looking them up through Instance, as TagMaskByTagName does, would start
    /// constructing another manager, and so on without end.
    /// </summary>
    static UstateConfig _ParseUstate(XmlElement el, Dictionary<string, int> tags)
    {
        // Three defaults of 1 shape a ustate that leaves these attributes out: repeats do not
        // stack past one, it is stepped even while the character's logic is inactive, and an
        // invincible character can still receive it.
        var conf = new UstateConfig
        {
            nIdx = el.Int("id"),
            nAddReplaceType = el.Int("AddReplaceType"),
            nTimeScaleType = el.Int("TimeScaleType"),
            nMaxOverlap = el.Int("MaxOverlap", 1),
            nTagMask = MaskOf(el.GetAttribute("Tags"), tags),
            nRunWhenFocusOut = el.Int("RunWhenFocusOut", 1),
            nAllowAddToInvincipal = el.Int("AllowAddToInvincipal", 1),
            fMaxBatiLevel = el.Float("MaxBatiLevel", 999),
            fps = el.Params("Params"),
            DisplayConf = _ParseDisplay(el.Child("UIDisplay")),
            mStopCond = _ParseStopCondition(el.Child("StopCondition")),
            arLogic = el.Descendants(
                "Logic",
                static logic => new UstateLogicConf
                {
                    sType = logic.GetAttribute("type"),
                    fValueConst = logic.Float("ValueConst"),
                    fValueAddForOverlap = logic.Float("ValueOverlap"),
                    mParamSet = logic.Child("Params") is { } fps ? FunctionParamSet.ParseXml(fps) : null,
                    fOverTimeUpdateInterval = logic.Float("OverTimeInterval", ClientSettings.fUstateEffectInterval),
                }
            ),
            arEffect = el.Descendants(
                "Effect",
                static effect =>
                {
                    var bound = new PlayerBindEffectConf();
                    bound.ParseXml(effect);
                    return bound;
                }
            ),
            arMEffect = el.Descendants(
                "MEffect",
                static effect => new UstateModelEffectConf { sFile = effect.GetAttribute("Effect") }
            ),
            arUIEff = el.Descendants(
                "UIEffect",
                static effect =>
                {
                    var shown = new PlayerUIEffectConf();
                    shown.ParseXml(effect);
                    return shown;
                }
            ),
            arBattleTrigger = el.Descendants(
                "BattleTrigger",
                static trigger => new UstateAddBattleTrigger
                {
                    nTriggerIdx = trigger.Int("id"),
                    nLvl = trigger.Int("lvl"),
                }
            ),
            sDieEffect = el.Descendant("DieEffect")?.GetAttribute("name") ?? "",
        };
        if (el.Child("Aurora") is { } aurora)
        {
            conf.mAurora = new();
            conf.mAurora.ParseXml(aurora);
        }
        // Assigned in both cases: without an Audio element the event is an empty text, not null.
        conf.mAudio = el.Descendant("Audio") is { } audio
            ? new() { ev = audio.GetAttribute("event"), vol = audio.Float("vol", 1) }
            : new() { ev = "" };
        // Has to follow the initializer, because the calls build their function paths from
        // conf.nIdx.
        if (el.Child("ScriptCall") is { } calls)
            _ParseCalls(el, calls, conf);
        return conf;
    }

    static void _ParseCalls(XmlElement el, XmlElement calls, UstateConfig conf)
    {
        // Gives null for an element that is absent. UstateMgr._CallAll relies on that to pass over
        // ustates without a script for the event.
        UstateScriptCallConf? Call(string name) =>
            calls.Child(name) is { } call ? _ParseScriptCall(call, conf.nIdx) : null;
        conf.sStartCallScript = Call("Start");
        conf.sEndCallScript = Call("End");
        conf.sBehitCallScript = Call("Behit");
        conf.sHitCallScript = Call("Hit");
        conf.sKillCallScript = Call("Kill");
        conf.sTimeRepeatCallScript = Call("TimeRepeat");
        // The interval stands on the same element as the repeating call, but _ParseScriptCall does
        // not read it, so the element is looked up a second time.
        if (calls.Child("TimeRepeat") is { } repeat)
            conf.fTimeRepeatCallInterval = repeat.Float("Interval", 1);
        // Searches from the ustate's element, not from ScriptCall, yet runs only if ScriptCall
        // exists, since _ParseUstate does not come here otherwise.
        conf.arDelayScript = el.Descendants("Delay", call => _ParseScriptCall(call, conf.nIdx));
    }

    /// <summary>
    /// Builds the function path once, at load. For id 304 and the call "Foo", module "pub" gives
    /// "UstatePub.Foo", "role" gives "Foo", and any other module, even an empty one, gives
    /// "Ustate304.Foo".
    /// </summary>
    static UstateScriptCallConf _ParseScriptCall(XmlElement el, int id)
    {
        string module = el.GetAttribute("module");
        string func = el.GetAttribute("call");
        return new()
        {
            fDelay = el.Float("time"),
            sModule = module,
            func = func,
            fps = el.Params("params"),
            func_path_prealloc = module switch
            {
                "pub" => "UstatePub." + func,
                "role" => func,
                _ => $"Ustate{id}.{func}",
            },
        };
    }

    /// <summary>
    /// Accepts null for a ustate without a UIDisplay element. Its texts are then empty, its flags
    /// false and its bar colour white, so both refresh methods of the HUD pass over it.
    /// </summary>
    static UstateUIDisplayConf _ParseDisplay(XmlElement? el)
    {
        // GetAttribute itself returns an empty text for an absent attribute; the fallback covers
        // the absent element.
        string Text(string name) => el?.GetAttribute(name) ?? "";
        // Only the exact text "1" sets a flag; "true" does not.
        bool Flag(string name) => Text(name) == "1";
        return new()
        {
            sIcon = Text("icon"),
            sTextFly = Text("textfly"),
            bTextFlyShowIncrement = Flag("textflyincrement"),
            sTextFlyIcon = Text("textflyicon"),
            sHeadText = Text("headtext"),
            sWarningBarType = Text("warningbar"),
            bWarningFillInvert = Flag("warningfillinv"),
            sWarningShape = Text("warningshape"),
            clWarningBar = el?.Argb("warningcolor") ?? Color.White,
            bImportentOnUI = Flag("uispecific"),
            sName = Text("name"),
            sDetailFormat = Text("detail"),
        };
    }

    /// <summary>A ustate ends when its character dies, unless "Die" is "0".</summary>
    static UstateStopCond _ParseStopCondition(XmlElement? el) =>
        el == null
            ? new() { bEndOnDie = true }
            : new()
            {
                bEndStateChanged = el.On("StateChange"),
                bEndBeHit = el.On("BeHit"),
                bEndStatePassive = el.On("Passive"),
                bEndStateAttack = el.On("Attack"),
                bEndOnDie = el.NotOff("Die"),
                bEndOnShieldBreak = el.On("ShieldBreak"),
                bEndOnFocusOut = el.On("FocusOut"),
                bEndOnNoGrab = el.On("NoGrab"),
            };
}
