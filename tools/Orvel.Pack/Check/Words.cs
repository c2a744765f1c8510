using System.Xml;
using System.Xml.Linq;

namespace Orvel.Packing;

/// <summary>
/// Words in acts and texts of which the game knows only a few. For any other one it takes the usual, without a word.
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

    /// <summary>The motions of projectiles. A word that the game does not know gives a curve.</summary>
    static bool IsFlight(string type)
    {
        XmlElement motion = new XmlDocument().CreateElement("Motion");
        motion.SetAttribute("type", type);
        return type is "line" or "curve" || ShootMotionConf.Read(motion) is not ShootMotionConf_LineCurve;
    }
}
