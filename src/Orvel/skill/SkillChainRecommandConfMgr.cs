/*
 * Reads the recommendation XML once, in the constructor, into a dictionary keyed by skill id that
 * GetByIndex then queries.
 */
namespace Orvel;

/// <summary>For scripts: which skills are recommended after which.</summary>
public sealed class SkillChainRecommandConfMgr : Singleton<SkillChainRecommandConfMgr>
{
    const string File = "SkillRecommand";

    readonly Dictionary<int, SkillChainRecommandConf> mapConf = [];

    /// <summary>Recommends nothing.</summary>
    public readonly SkillChainRecommandConf mDefaultConf = new();

    public SkillChainRecommandConfMgr()
    {
        // Without the document the map stays empty, and every lookup gives null.
        if (ConfigMgr.Instance.TakeXml(File) is not { } doc)
            return;

        foreach (var el in XmlUtils.XmlGetAllChildElements(doc, "Skill"))
        {
            int idx = el.Int("id");
            // The indexer lets a later element with the same id replace an earlier one, where Add
            // would throw.
            mapConf[idx] = new() { idx = idx, arNext = el.Ints("next") };
        }
    }

    public SkillChainRecommandConf? GetByIndex(int idx) => mapConf.GetValueOrDefault(idx);
}
