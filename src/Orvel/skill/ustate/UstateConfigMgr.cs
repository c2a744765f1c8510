namespace Orvel;

/// <summary>All kinds of unit states by id, and the tags that group them.</summary>
public sealed partial class UstateConfigMgr
{
    const string File = "Ustate";

    /// <summary>A set of tags is a mask of 64 bits.</summary>
    const int MaxTags = 64;

    static UstateConfigMgr? _instance;

    Dictionary<string, int> mapTags = [];
    Dictionary<int, UstateConfig> mMapUstateConf = [];

    static UstateConfigMgr() => StaticState.Register(() => _instance = null);

    UstateConfigMgr() { }

    public static UstateConfigMgr Instance
    {
        get
        {
            if (_instance != null)
                return _instance;

            _instance = new(); // known before it reads: the text asks for its own tags
            _instance.ReloadConf();
            return _instance;
        }
    }

    public UstateConfig? Find(int id) => mMapUstateConf.GetValueOrDefault(id);

    public static int TagCount => Instance.mapTags.Count;

    public static int TagIndexByTagName(string name) => Instance.mapTags.GetValueOrDefault(name, -1);

    public static long TagMaskByIndex(int index) => 1L << index;

    /// <summary>Of one name or of several with commas between; a name that nobody knows has no bit.</summary>
    public static long TagMaskByTagName(string tags)
    {
        long mask = 0;
        if (string.IsNullOrEmpty(tags))
            return mask;

        foreach (var name in tags.Split(','))
            if (TagIndexByTagName(name) is >= 0 and var index)
                mask |= TagMaskByIndex(index);
        return mask;
    }

    /// <summary>Without a text, or with a broken one, everything stays as it is.</summary>
    public void ReloadConf()
    {
        if (ConfigMgr.Instance.TakeXml(File, "Ustate.xml error") is not { } doc)
            return;

        if (XmlUtils.XmlGetOneChildElement(doc, "Tags") is { } tags)
            mapTags = _ParseTagList(tags.GetAttribute("names"));
        mMapUstateConf = [];
        foreach (var el in XmlUtils.XmlGetAllChildElements(doc, "Ustate"))
        {
            var conf = _ParseUstate(el);
            _AutoCheckUstateType(conf);
            mMapUstateConf.TryAdd(conf.nIdx, conf);
        }
    }

    static Dictionary<string, int> _ParseTagList(string names)
    {
        var tags = new Dictionary<string, int>();
        var all = names.Split(',');
        if (all.Length > MaxTags)
            LogMgr.LogError(LogMgr.LOG_DEVELOPER, $"{File}: {all.Length} tags, only the first {MaxTags} count");
        for (int i = 0; i < Math.Min(all.Length, MaxTags); i++)
            tags[all[i]] = i;
        return tags;
    }

    static void _AutoCheckUstateType(UstateConfig conf)
    {
        foreach (var logic in conf.arLogic)
        {
            if (UstateLogicFactory.GetPool(logic.sType) is not { } pool)
                continue;

            conf.bContainsAttrCalc |= pool.bAttrCalc;
            conf.bContainsUstateResistance |= pool.bUResist;
            conf.bContainBehitProc |= pool.bBehitProc;
            conf.bContainHitProc |= pool.bHitProc;
        }
    }
}
