using System.Xml;
using System.Xml.Linq;

namespace Orvel.Packing;

/// <summary>
/// Reports words in acts and texts that the game does not know. It would use its default instead, without logging it.
/// </summary>
sealed class Words(Sources sources, Problems problems)
{
    const int Unknown = -1;

    public void Run()
    {
        foreach (string file in sources.Documents("act").Concat(sources.Documents("text")))
        foreach (XAttribute word in sources.Xml(file).Descendants().Attributes().Where(word => word.Value != ""))
            problems.Need(IsKnown(word), file, $"{word.Name} of <{word.Parent!.Name}> cannot be \"{word.Value}\"");
    }

    static bool IsKnown(XAttribute word) =>
        ($"{word.Parent!.Name}", $"{word.Name}") switch
        {
            ("TargetSelect", "Order") => PlayerDef.String2TargetSort(word.Value) != PlayerDef.eTargetSort.eDefault,
            ("Aurora", "Target") => PlayerDef.String2AuroraTargetType(word.Value, Unknown) != Unknown,
            ("Motion", "Type") => PlayerStateActMotionCreator.CreateMotionByType(word.Value) != null,
            ("Motion", "type") => IsFlight(word.Value),
            _ => true,
        };

    /// <summary>Whether this is a motion of projectiles. For an unknown word, the game creates a curve.</summary>
    static bool IsFlight(string type)
    {
        XmlElement motion = new XmlDocument().CreateElement("Motion");
        motion.SetAttribute("type", type);
        return type is "line" or "curve" || ShootMotionConf.Read(motion) is not ShootMotionConf_LineCurve;
    }
}
