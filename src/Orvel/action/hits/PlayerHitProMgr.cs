using System.Xml;

namespace Orvel;

/// <summary>All hit properties by id, and the names of damage elements.</summary>
public sealed partial class PlayerHitProMgr
{
    const string File = "HitPro";

    static PlayerHitProMgr? s_Instance;

    List<string> lstTags = [];
    Dictionary<int, PlayerHitPro> mapHitPro = [];

    static PlayerHitProMgr() => StaticState.Register(() => s_Instance = null);

    public PlayerHitProMgr() => Reload();

    public static PlayerHitProMgr Instance() => s_Instance ??= new();

    public PlayerHitPro? Find(int nID) => mapHitPro.GetValueOrDefault(nID);

    /// <summary>The effects of the hit properties, each of them once.</summary>
    public IEnumerable<string> AllEffectFiles() =>
        mapHitPro
            .Values.SelectMany(static pro => pro.mEffect.arEffObj)
            .Select(static effect => effect.file)
            .Where(static file => file != "")
            .Distinct();

    /// <summary>The number of a damage element; 0 for an empty name, -1 for an unknown one.</summary>
    public int TagNameToTag(string name) => name == "" ? 0 : lstTags.IndexOf(name);

    /// <summary>Reads the hit properties again. If their text is missing or broken, the old ones stay.</summary>
    public void Reload()
    {
        if (ConfigMgr.Instance.TakeXml(File, "HitPro.xml:") is { } doc)
            _InitData(doc);
    }

    void _InitData(XmlDocument doc)
    {
        if (XmlUtils.XmlGetOneChildElement(doc, "Tags") is { } tags)
            lstTags = ["physical", .. GameUtils.StringSplit(tags.GetAttribute("names"), ",")];
        mapHitPro = [];
        if (XmlUtils.XmlGetOneChildElement(doc, "HitProList") is not { } list)
            return;

        foreach (var el in XmlUtils.XmlGetAllChildElements(list, "HitPro"))
        {
            try
            {
                var pro = _ParseHitPro(el);
                if (!mapHitPro.TryAdd(pro.nID, pro))
                    LogMgr.LogError(LogMgr.LOG_DEVELOPER, $"HitPro dup:{pro.nID}");
            }
            catch (Exception e)
            {
                LogMgr.LogError(LogMgr.LOG_DEVELOPER, $"{File} {el.GetAttribute("id")}: {e.Message}; it is left out");
            }
        }
    }
}
