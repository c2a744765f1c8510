/*
 * Loads the kinds of ustates on first use and answers lookups by id and by tag. Instance creates
 * the manager, whose constructor runs ReloadConf: it parses the tag list, then each Ustate element
 * against those tags, and finally swaps in both maps. A tag is an index from 0 to 63, and
 * UstateMgr tests sets of tags by combining their masks bitwise.
 */
namespace Orvel;

/// <summary>All kinds of ustates by id, and the tags that group them.</summary>
public sealed partial class UstateConfigMgr
{
    const string File = "Ustate";

    /// <summary>A set of tags is a mask of 64 bits.</summary>
    const int MaxTags = 64;

    static UstateConfigMgr? _instance;

    Dictionary<string, int> mapTags = [];
    Dictionary<int, UstateConfig> mMapUstateConf = [];

    /// <summary>
    /// After this callback has run, the next use of Instance reads the configuration anew.
    /// </summary>
    static UstateConfigMgr() => StaticState.Register(() => _instance = null);

    UstateConfigMgr() => ReloadConf();

    public static UstateConfigMgr Instance => _instance ??= new();

    public UstateConfig? Find(int id) => mMapUstateConf.GetValueOrDefault(id);

    public static int TagCount => Instance.mapTags.Count;

    public static int TagIndexByTagName(string name) => Instance.mapTags.GetValueOrDefault(name, -1);

    /// <summary>
    /// Needs an index from 0 to 63. C# uses only the low six bits of the shift count, so the -1
    /// that TagIndexByTagName returns for an unknown name would give the bit of index 63.
    /// </summary>
    public static long TagMaskByIndex(int index) => 1L << index;

    /// <summary>The mask of one tag, or of several with commas between them. Unknown names are ignored.</summary>
    public static long TagMaskByTagName(string tags) => string.IsNullOrEmpty(tags) ? 0 : MaskOf(tags, Instance.mapTags);

    /// <summary>Reads the configuration again. If the text is missing or broken, everything stays as it is.</summary>
    public void ReloadConf()
    {
        if (ConfigMgr.Instance.TakeXml(File, "Ustate.xml error") is not { } doc)
            return;

        // Without a Tags element the tags of the previous load stay in use; on the first load that
        // map is empty.
        var tagList = XmlUtils.XmlGetOneChildElement(doc, "Tags");
        var tags = tagList == null ? mapTags : _ParseTagList(tagList.GetAttribute("names"));
        // Filled aside and assigned after the loop, so an exception while parsing leaves the old
        // maps in place.
        var ustates = new Dictionary<int, UstateConfig>();
        foreach (var el in XmlUtils.XmlGetAllChildElements(doc, "Ustate"))
        {
            var conf = _ParseUstate(el, tags);
            _AutoCheckUstateType(conf);
            // The first ustate with an id is kept; a later one is logged and dropped.
            if (!ustates.TryAdd(conf.nIdx, conf))
                LogMgr.LogError(LogMgr.LOG_DEVELOPER, $"{File} dup:{conf.nIdx}");
        }
        mapTags = tags;
        mMapUstateConf = ustates;
    }

    /// <summary>
    /// With "a" at index 0 and "c" at index 2, "a,c" gives 1 | 4 = 5. Names are not trimmed, so "a,
    /// c" gives only 1.
    /// </summary>
    static long MaskOf(string names, Dictionary<string, int> tags)
    {
        long mask = 0;
        foreach (string name in names.Split(',', StringSplitOptions.RemoveEmptyEntries))
            if (tags.TryGetValue(name, out int index))
                mask |= TagMaskByIndex(index);
        return mask;
    }

    static Dictionary<string, int> _ParseTagList(string names)
    {
        var tags = new Dictionary<string, int>();
        string[] all = names.Split(',');
        if (all.Length > MaxTags)
            LogMgr.LogError(LogMgr.LOG_DEVELOPER, $"{File}: {all.Length} tags, only the first {MaxTags} count");
        // The position in the list is the index, and empty entries count: in "a,,c", "c" gets 2. A
        // repeated name keeps its last index.
        for (int i = 0; i < Math.Min(all.Length, MaxTags); i++)
            tags[all[i]] = i;
        return tags;
    }

    /// <summary>
    /// Flags what the logics do, so that UstateMgr can skip sums, resistances and hit handling
    /// where no logic needs them.
    /// </summary>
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
