using System.Xml.Linq;
using static Orvel.Packing.Sources;

namespace Orvel.Packing;

/// <summary>
/// Reports acts that do not exist, although other acts, skills or touches lead to them. Also touches of heroes who do
/// not exist, more attack boxes than can hit, and enemies that vanish without counting as killed. Run it after
/// <see cref="Unread"/>, which reads the settings that it uses.
/// </summary>
sealed class Acts(Sources sources, Problems problems)
{
    const string SkillTable = "table/SkillDetail";
    const string TouchTable = "table/RoleTouch";

    /// <summary>The acts of each group, by its name.</summary>
    readonly Dictionary<string, XElement[]> groups = sources
        .Files("act", "*.xml")
        .Select(file => Path.GetFileNameWithoutExtension(file)!)
        .ToDictionary(group => group, group => sources.Acts(group).Elements("Anm").ToArray());

    public void Run()
    {
        Skills();
        Touches();
        foreach (var (group, acts) in groups)
        foreach (XElement act in acts)
        {
            string file = $"act/{group}.xml";
            string id = Text(act, "id");
            foreach (string next in act.Elements("StateSwitch").Select(way => Text(way, "DestStateParam")).Distinct())
                problems.Need(next is "" or "0" || HasAct(group, next), file, $"{id}: there is no act {next}");
            int boxes = MostBoxes(act);
            problems.Need(
                boxes <= ClientSettings.nMaxAttackBoxPerPlayer,
                file,
                $"{id}: of {boxes} attack boxes at one time only {ClientSettings.nMaxAttackBoxPerPlayer} hit"
            );
            problems.Need(
                !Rules.IsEnemyGroup(group) || IsDeath(id) || act.Elements("KillSelf").All(IsNoticed),
                file,
                $"{id}: KillSelf needs NotifyNPCKill=\"1\", else the enemy's group is never beaten"
            );
        }
    }

    void Skills()
    {
        string[] classes = [.. sources.Table("table/ActBase").Select(row => row["cls"]).Where(groups.ContainsKey)];
        foreach (Row skill in sources.Table(SkillTable).Where(skill => skill.Number("act_id") != 0))
            if (Array.Find(classes, cls => IsSkillOf(cls, skill) && !HasAct(cls, skill["act_id"])) is { } lacking)
                problems.Add(SkillTable, $"{skill["idx"]}: there is no act {skill["act_id"]} in act/{lacking}.xml");
    }

    void Touches()
    {
        foreach (Row touch in sources.Table(TouchTable))
            problems.Need(IsHero(touch["cls"]), TouchTable, $"there is no hero {touch["cls"]}");
        foreach (Row touch in sources.Table(TouchTable).Where(touch => groups.ContainsKey(touch["cls"])))
        foreach (string act in touch["act"].Split(',', StringSplitOptions.TrimEntries))
            problems.Need(
                act is "" or "0" || HasAct(touch["cls"], act),
                TouchTable,
                $"{touch["cls"]}: there is no act {act} in act/{touch["cls"]}.xml"
            );
    }

    bool IsHero(string cls) => sources.Find("server/Hero", "cls", cls) != null;

    /// <summary>
    /// Whether a class has this skill. Skills of the common class are for all who have none of their own in that slot.
    /// </summary>
    bool IsSkillOf(string cls, Row skill) =>
        skill["rolecls"] == cls
        || (
            skill["rolecls"] == Rules.CommonGroup
            && !sources.Table(SkillTable).Any(own => own["rolecls"] == cls && own["skilltype"] == skill["skilltype"])
        );

    static string Text(XElement at, string name) => (string?)at.Attribute(name) ?? "";

    /// <summary>
    /// Whether a character who plays an act of this group can also play that act. Besides his own group, he has the
    /// common one, and those that a character takes on for a while, such as that of the poker.
    /// </summary>
    bool HasAct(string group, string id) =>
        groups.Any(other =>
            (other.Key == group || IsShared(other.Key) || IsShared(group))
            && other.Value.Any(act => Text(act, "id") == id)
        );

    bool IsShared(string group) => !Rules.IsEnemyGroup(group) && !IsHero(group);

    /// <summary>The largest number of attack boxes that an act has at the same time.</summary>
    static int MostBoxes(XElement act)
    {
        Vector2[] spans =
        [
            .. act.Elements("AttackBox").Select(box => GameUtils.String2Vector2(Text(box, "TimeRange"))),
        ];
        return spans.Select(box => spans.Count(one => one.X <= box.X && box.X < one.Y)).DefaultIfEmpty().Max();
    }

    /// <summary>Whether this is an act of dying. An enemy that plays one already counts as killed.</summary>
    static bool IsDeath(string act) =>
        int.TryParse(act, out int id)
        && (ePlayerState)PlayerDef.StateParamToState(id) is ePlayerState.dead or ePlayerState.deadlie;

    static bool IsNoticed(XElement end) => Text(end, "NotifyNPCKill") == "1";
}
