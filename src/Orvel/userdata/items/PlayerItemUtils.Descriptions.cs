using Trigger = Orvel.ItemBattleTriggerConfItem;
using TriggerBase = Orvel.ItemTriggerConf.ItemTriggerBaseConf;

namespace Orvel;

// Texts of triggers, with the values of a level in them.
public static partial class PlayerItemUtils
{
    public static string ItemTriggerBaseFormatDescWLvl(TriggerBase? conf, int lvl) =>
        Describe(conf, At(conf, lvl), null, null);

    /// <summary>
    /// The first value is followed by its range from minlv to maxlv, unless it is the same at both levels.
    /// </summary>
    public static string ItemTriggerBaseFormatDescWLvlAndV1Range(TriggerBase? conf, int lvl, int minlv, int maxlv)
    {
        Trigger? low = At(conf, minlv);
        Trigger? high = At(conf, maxlv);
        return Describe(
            conf,
            low == null || high == null ? null : At(conf, lvl),
            main => Plain(main) + Range(Plain(low), Plain(high), "（范围：{0}~{1} ）"),
            main => Share(main) + Range(Share(low), Share(high), "（范围：{0}~{1}）")
        );
    }

    /// <summary>The first value is shown as a range, from minlv to maxlv.</summary>
    public static string ItemTriggerBaseFormatDescShowRange(TriggerBase? conf, int minlv, int maxlv)
    {
        var high = At(conf, maxlv);
        return Describe(
            conf,
            high == null ? null : At(conf, minlv),
            main => Plain(main) + Range(Plain(main), Plain(high), "~{1}"),
            main => Share(main) + Range(Share(main), Share(high), "~{1}")
        );
    }

    /// <summary>
    /// Fills the values of a row into the description. A missing row is replaced by that of the first level; if there
    /// is none either, the description stays as it is.
    /// </summary>
    static string Describe(
        TriggerBase? conf,
        Trigger? main,
        Func<Trigger, string>? first,
        Func<Trigger, string>? firstShare
    )
    {
        if (conf == null)
        {
            LogMgr.LogError(LogMgr.LOG_DEVELOPER, "NoBaseConf", true);
            return "";
        }
        main ??= ItemTriggerConf.Instance.GetConfGroup(conf.idx, conf.attrtype)?.lstConf[0];
        if (main == null)
            return conf.desc;

        return conf
            .desc.Replace("|", "\n")
            .Replace("v1", (first ?? Plain)(main))
            .Replace("v%1", (firstShare ?? Share)(main))
            .Replace("v2", Plain(main.value2))
            .Replace("v%2", Share(main.value2))
            .Replace("v3", Plain(main.value3))
            .Replace("v%3", Share(main.value3))
            .Replace("v4", Plain(main.value4))
            .Replace("v%4", Share(main.value4));
    }

    static Trigger? At(TriggerBase? conf, int lvl) =>
        conf == null ? null : ItemTriggerConf.Instance.GetConfByItemAndLevel_Lerp(conf.idx, conf.attrtype, lvl);

    static string Range(string low, string high, string format) =>
        low == "" || high == "" || low == high ? "" : string.Format(format, low, high);

    static string Plain(Trigger? row) => row == null ? "" : Plain(row.value1);

    static string Share(Trigger? row) => row == null ? "" : Share(row.value1);

    static string Plain(float value) => GameUtils.TrimFloatZeros($"{value:G7}");

    static string Share(float value) => GameUtils.TrimFloatZeros($"{GameUtils.Digits(value) * 100:F2}") + "%";
}
