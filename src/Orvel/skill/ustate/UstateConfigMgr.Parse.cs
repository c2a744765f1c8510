using System.Xml;
using static Orvel.XmlUtils;

namespace Orvel;

// One kind of unit state. A malformed number costs only itself, or the effect or aura that it belongs to.
public sealed partial class UstateConfigMgr
{
    static int Int(XmlElement el, string name, int def = 0) => XmlReadAttr_Int(el, name, def, File);

    static bool On(XmlElement el, string name) => el.GetAttribute(name) == "1";

    static FunctionParamSet? Params(XmlElement el, string name) =>
        el.GetAttribute(name) is { Length: > 0 } text ? new(text) : null;

    static UstateConfig _ParseUstate(XmlElement el)
    {
        var conf = new UstateConfig
        {
            nIdx = Int(el, "id"),
            nAddReplaceType = Int(el, "AddReplaceType"),
            nTimeScaleType = Int(el, "TimeScaleType"),
            nMaxOverlap = Int(el, "MaxOverlap", 1),
            nTagMask = TagMaskByTagName(el.GetAttribute("Tags")),
            nRunWhenFocusOut = Int(el, "RunWhenFocusOut", 1),
            nAllowAddToInvincipal = Int(el, "AllowAddToInvincipal", 1),
            fMaxBatiLevel = XmlGetAttr_Float(el, "MaxBatiLevel", 999),
            fps = Params(el, "Params"),
            DisplayConf = _ParseDisplay(XmlGetOneImmChild(el, "UIDisplay")),
            mStopCond = _ParseStopCondition(XmlGetOneImmChild(el, "StopCondition")),
            arLogic = All(
                el,
                "Logic",
                static logic => new UstateLogicConf
                {
                    sType = logic.GetAttribute("type"),
                    fValueConst = XmlGetAttr_Float(logic, "ValueConst"),
                    fValueAddForOverlap = XmlGetAttr_Float(logic, "ValueOverlap"),
                    mParamSet = XmlGetOneImmChild(logic, "Params") is { } fps ? FunctionParamSet.ParseXml(fps) : null,
                    fOverTimeUpdateInterval = XmlGetAttr_Float(
                        logic,
                        "OverTimeInterval",
                        ClientSettings.fUstateEffectInterval
                    ),
                }
            ),
            arEffect = All(
                el,
                "Effect",
                static effect =>
                {
                    var bound = new PlayerBindEffectConf();
                    bound.ParseXml(effect);
                    return bound;
                }
            ),
            arMEffect = All(
                el,
                "MEffect",
                static effect => new UstateModelEffectConf { sFile = effect.GetAttribute("Effect") }
            ),
            arUIEff = All(
                el,
                "UIEffect",
                static effect =>
                {
                    var shown = new PlayerUIEffectConf();
                    shown.ParseXml(effect);
                    return shown;
                }
            ),
            arBattleTrigger = All(
                el,
                "BattleTrigger",
                static trigger => new UstateAddBattleTrigger
                {
                    nTriggerIdx = Int(trigger, "id"),
                    nLvl = Int(trigger, "lvl"),
                }
            ),
            sDieEffect = XmlGetOneChildElement(el, "DieEffect")?.GetAttribute("name") ?? "",
        };
        if (XmlGetOneImmChild(el, "Aurora") is { } aurora)
            conf.mAurora = Read(
                aurora,
                static el =>
                {
                    var aura = new UstateAurora();
                    aura.ParseXml(el);
                    return aura;
                }
            );
        conf.mAudio = XmlGetOneChildElement(el, "Audio") is { } audio
            ? new() { ev = audio.GetAttribute("event"), vol = XmlGetAttr_Float(audio, "vol", 1) }
            : new() { ev = "" };
        if (XmlGetOneImmChild(el, "ScriptCall") is { } calls)
            _ParseCalls(el, calls, conf);
        return conf;
    }

    static void _ParseCalls(XmlElement el, XmlElement calls, UstateConfig conf)
    {
        UstateScriptCallConf? Call(string name) =>
            XmlGetOneImmChild(calls, name) is { } call ? _ParseScriptCall(call, conf.nIdx) : null;
        conf.sStartCallScript = Call("Start");
        conf.sEndCallScript = Call("End");
        conf.sBehitCallScript = Call("Behit");
        conf.sHitCallScript = Call("Hit");
        conf.sKillCallScript = Call("Kill");
        conf.sTimeRepeatCallScript = Call("TimeRepeat");
        if (XmlGetOneImmChild(calls, "TimeRepeat") is { } repeat)
            conf.fTimeRepeatCallInterval = XmlGetAttr_Float(repeat, "Interval", 1);
        conf.arDelayScript = All(el, "Delay", call => _ParseScriptCall(call, conf.nIdx));
    }

    static UstateScriptCallConf _ParseScriptCall(XmlElement el, int id)
    {
        string module = el.GetAttribute("module"),
            func = el.GetAttribute("call");
        return new()
        {
            fDelay = XmlGetAttr_Float(el, "time"),
            sModule = module,
            func = func,
            fps = Params(el, "params"),
            func_path_prealloc = module switch
            {
                "pub" => "UstatePub." + func,
                "role" => func,
                _ => $"Ustate{id}.{func}",
            },
        };
    }

    static UstateUIDisplayConf _ParseDisplay(XmlElement? el)
    {
        string Text(string name) => el?.GetAttribute(name) ?? "";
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
            clWarningBar = GameUtils.StringHex2Color(Text("warningcolor")),
            bImportentOnUI = Flag("uispecific"),
            sName = Text("name"),
            sDetailFormat = Text("detail"),
        };
    }

    /// <summary>Death ends a state unless the text says no.</summary>
    static UstateStopCond _ParseStopCondition(XmlElement? el) =>
        el == null
            ? new() { bEndOnDie = true }
            : new()
            {
                bEndStateChanged = On(el, "StateChange"),
                bEndBeHit = On(el, "BeHit"),
                bEndStatePassive = On(el, "Passive"),
                bEndStateAttack = On(el, "Attack"),
                bEndOnDie = el.GetAttribute("Die") != "0",
                bEndOnShieldBreak = On(el, "ShieldBreak"),
                bEndOnFocusOut = On(el, "FocusOut"),
                bEndOnNoGrab = On(el, "NoGrab"),
            };

    static T[] All<T>(XmlElement el, string name, Func<XmlElement, T> read)
    {
        var found = new List<T>();
        foreach (var child in XmlGetAllChildElements(el, name))
            if (Read(child, read) is { } record)
                found.Add(record);
        return [.. found];
    }

    static T? Read<T>(XmlElement el, Func<XmlElement, T> read)
    {
        try
        {
            return read(el);
        }
        catch (FormatException e)
        {
            LogMgr.LogError(LogMgr.LOG_DEVELOPER, $"{File}: {e.Message}; <{el.Name}> is left out");
            return default;
        }
    }
}
