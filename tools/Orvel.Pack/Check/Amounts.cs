using System.Globalization;
using System.Text.Json.Nodes;
using static Orvel.Packing.Sources;

namespace Orvel.Packing;

/// <summary>Reports numbers and names that can be read, but with which the game can do nothing.</summary>
sealed class Amounts(Sources sources, Problems problems)
{
    const string Width = nameof(PlayerModelInfo.fRoleRadius);
    const string Variables = "server/VariableBase";
    const string Events = "server/EventBase";
    const string Steps = "server/UpgradeBase";
    const string Gains = "server/AttrGroup";

    /// <summary>In the column "var_idx", this stands in place of a variable and marks a price.</summary>
    const string PriceRow = "-1";

    static readonly string upgradeLevel = $"{Codes.ATTR_UPGRADE_LEVEL}";

    public void Run()
    {
        NeverBelowZero("table/SceneCateClient", "misk_count");
        NeverBelowZero("server/SceneAttr", "main_role_max", "support_role_max");
        NeverBelowZero("server/Letter", "item_num");
        NeverBelowZero("server/GiftCode", "item_num");
        foreach (Row row in sources.Table("table/SceneCateClient"))
            problems.Need(
                row["enginescene"] == "" || sources.Has($"scene/{row["enginescene"]}.scene.json"),
                "table/SceneCateClient",
                $"{row["cate"]}: there is no scene {row["enginescene"]}"
            );
        foreach (Row row in sources.Table("server/ItemGroup"))
            problems.Need(
                row["item_num_max"] == "" || row.Number("item_num_min") <= row.Number("item_num_max"),
                "server/ItemGroup",
                $"{row["evt"]}, {row["arg_a"]}: item_num_min is above item_num_max"
            );
        Levels();
        foreach (Row item in sources.Table("server/ItemBase"))
            if (item.Number("type") == Codes.ITEM_CLASS_EQUIP)
                Growth(item["idx"]);
        Purchases();
        Widths();
    }

    void NeverBelowZero(string table, params string[] columns)
    {
        foreach (Row row in sources.Table(table))
        foreach (string column in columns)
            problems.Need(row.Number(column) >= 0, table, $"{row.Cells[0]}: {column} is below 0");
    }

    /// <summary>Reports gaps in the levels of upgrades: nobody could get past them.</summary>
    void Levels()
    {
        foreach (var steps in sources.Table(Steps).GroupBy(row => (row["idx"], row["type"])))
        {
            float next = steps.Min(row => row.Number("lvl"));
            foreach (float level in steps.Select(row => row.Number("lvl")).Order())
            {
                problems.Need(level == next, Steps, $"{steps.Key.Item1} has no level {next}");
                next = level + 1;
            }
        }
    }

    /// <summary>
    /// Reports gear that can be upgraded beyond the last level for which attributes are given. If they are given for
    /// one level only, they hold for all.
    /// </summary>
    void Growth(string item)
    {
        Row? map = sources
            .Table("server/ItemMap")
            .Where(row => row["idx"] == item && row["type"] == upgradeLevel)
            .Cast<Row?>()
            .FirstOrDefault();
        float[] steps = LevelsOf(Steps, map?["cost_idx"] is { } cost and not ("" or "0") ? cost : item);
        string kind = map?["attr_idx"] ?? item;
        float[] gains = LevelsOf(Gains, kind);
        if (steps.Length == 0 || gains.Length == 1 || kind is "" or "0")
            return;

        float top = steps.Max() + 1;
        problems.Need(gains.Any(level => level >= top), Gains, $"{kind} has no level {top}, to which {Steps} leads");
    }

    float[] LevelsOf(string table, string idx) =>
        [
            .. sources
                .Table(table)
                .Where(row => row["idx"] == idx && row["type"] == upgradeLevel)
                .Select(row => row.Number("lvl"))
                .Distinct(),
        ];

    /// <summary>
    /// Reports missing rows for purchases that are limited per day. There must be one for each number of purchases
    /// already made, from 0 to the limit. Without it, the button does nothing.
    /// </summary>
    void Purchases()
    {
        var prices = sources.Table(Variables).Where(row => row["var_idx"] == PriceRow);
        foreach (string counter in prices.Select(row => row["idx"]).Distinct())
        {
            _ = long.TryParse(counter, out long number);
            Row? limit = sources.Find(Variables, "idx", $"{number + Codes.VARIABLE_SECTOR_ITEM_RESET}");
            var rows = sources
                .Table(Events)
                .Where(row => row["evt"] == $"{Codes.EVENT_VARIABLE_BUY}" && row["arg_a"] == counter)
                .Select(row => row.Number("arg_b"))
                .ToHashSet();
            int bought = 0;
            while (rows.Contains(bought))
                bought++;
            problems.Need(
                limit is not { } most || bought > most.Number("val"),
                Events,
                $"{counter} has no row with arg_b {bought}"
            );
        }
    }

    /// <summary>Reports models with a width of 0 or less, as nothing could touch such a character.</summary>
    void Widths()
    {
        foreach (string file in sources.Files("player", "*.node.json"))
        foreach (JsonObject part in (sources.Tree(file)?["components"] as JsonArray ?? []).OfType<JsonObject>())
            problems.Need(
                !float.TryParse($"{part[Width]}", CultureInfo.InvariantCulture, out float metres) || metres > 0,
                file,
                $"{Width} is {metres}"
            );
    }
}
