/*
 * Checks the hero table against the tables, act files, models and sprites that a hero depends on,
 * and looks for dangling names in a few server tables. Run sends each hero with a numeric class
 * through Check, then applies Once, Gifts and two conditions of its own to whole tables. Each
 * condition goes to problems separately, so one failure does not hide the next. Models and sprites
 * are looked up in packed, which must hold them before Run is called.
 */
using static Orvel.Packing.Sources;

namespace Orvel.Packing;

/// <summary>
/// A hero needs rows in many files. Reports the file in which one was forgotten, and things that the server's own
/// tables name, but that do not exist.
/// </summary>
sealed class Heroes(Sources sources, Problems problems, Packed packed)
{
    const string Table = "server/Hero";
    const string Classes = "table/ActBase";
    const string Strengths = "table/RoleAttrClient";
    const string Skills = "table/SkillDetail";
    const string Items = "server/ItemBase";
    const string Scenes = "server/SceneBase";

    static readonly ePlayerSkillChain[] slots =
    [
        ePlayerSkillChain.attack,
        ePlayerSkillChain.combo1,
        ePlayerSkillChain.combo2,
        ePlayerSkillChain.combo3,
        ePlayerSkillChain.ultra,
    ];

    public void Run()
    {
        foreach (Row hero in sources.Table(Table).Where(row => int.TryParse(row["cls"], out _)))
            Check(hero, hero["cls"]); // packing reports a class that is no number
        Once(Table, "cls");
        Once("server/GiftCode", "code");
        Once("server/Neighbour", "idx");
        Once("server/ItemMall", "id");
        Once("server/ItemTransform", "id");
        problems.Need(
            sources.Table(Table).Any(hero => hero.Number("joins_after") == 0),
            Table,
            "no hero has joins_after 0, so nobody can play"
        );

        Gifts("server/Letter");
        Gifts("server/GiftCode");
        foreach (Row neighbour in sources.Table("server/Neighbour"))
            problems.Need(
                sources.Find(Table, "cls", neighbour["cls"]) != null && neighbour["says"] != "",
                "server/Neighbour",
                $"{neighbour["name"]} needs the class of a hero, and something to say"
            );
    }

    void Check(Row hero, string cls)
    {
        Need(Classes, "cls", cls, $"hero {cls}");
        Need(Strengths, "idx", hero["grade"], $"grade {hero["grade"]}, which is the strength of hero {cls}");
        Need("table/RoleUIParam", "id", cls, $"hero {cls}");
        // A joins_after of 0 names no stage, so there is nothing to look up; Run demands at least
        // one such hero.
        if (hero.Number("joins_after") != 0)
            Need(Scenes, "idx", hero["joins_after"], $"stage {hero["joins_after"]}, after which hero {cls} joins");
        // A missing item gives null, which never equals cls, so a missing weapon and one of
        // another class lead to the same report.
        problems.Need(
            sources.Find(Items, "idx", hero["weapon"])?["cls"] == cls,
            Items,
            $"there is no weapon {hero["weapon"]} for hero {cls}"
        );
        // Only rows with the hero's own class count; a skill of the common class does not fill the
        // slot here.
        foreach (int slot in slots)
            problems.Need(
                sources.Table(Skills).Any(skill => skill["rolecls"] == cls && skill.Number("skilltype") == slot),
                Skills,
                $"hero {cls} has nothing in slot {slot}"
            );

        string acts = $"act/{cls}.xml";
        problems.Need(sources.Has(acts), acts, $"hero {cls} has his acts here, but there is no such file");
        problems.Need(packed.HasModel($"{cls}1"), Table, $"there is no model {cls}1");
        // The slash and the match at the end keep similar names apart: for class 3, neither hero13
        // nor hero31 will do.
        bool hasFace = packed.Sprites.Any(sprite => sprite.EndsWith($"/hero{cls}")); // a drawn face has its own sheet
        problems.Need(hasFace, Table, $"there is no sprite Item/hero{cls}");
    }

    void Need(string table, string column, string value, string what) =>
        problems.Need(sources.Find(table, column, value) != null, table, $"there is no {what}");

    /// <summary>Reports a value that stands in a column twice: only the first row would be found.</summary>
    void Once(string table, string column)
    {
        // Counting per value gives one report, however many copies there are. Empty cells are no
        // keys and may repeat.
        foreach (
            var (value, count) in sources
                .Table(table)
                .Select(row => row[column])
                .Where(cell => cell != "")
                .CountBy(cell => cell)
        )
            problems.Need(count == 1, table, $"{column} {value} stands there twice");
    }

    void Gifts(string table)
    {
        // A row that gives nothing needs no item. A count below 0 is passed over too, but Amounts
        // reports it for both tables.
        foreach (Row row in sources.Table(table).Where(row => row.Number("item_num") > 0))
            problems.Need(
                sources.Find(Items, "idx", row["item_idx"]) != null,
                table,
                $"there is no item {row["item_idx"]}"
            );
    }
}
