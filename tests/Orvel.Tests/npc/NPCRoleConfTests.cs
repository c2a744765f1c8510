/*
 * Checks how the strength of an NPC is worked out from three tables: its own row, the reference
 * attributes by level, and the hits that its kind takes and needs. The constructor fills the first
 * two as text and hands over the third with SetRoleAttrCalc, after which the tables are complete.
 * The tests then ask for rows, interpolated references and finished attributes, and compare the
 * errors and warnings that were logged on the way.
 */
namespace Orvel.Tests;

public class NPCRoleConfTests : CleanState
{
    /// <summary>
    /// Reference 1 has the levels 10 and 20, so the levels between them are interpolated. Reference
    /// 2 has a single level and neither misses nor criticals, which makes its results easy to
    /// follow.
    /// </summary>
    static readonly string Reference = string.Join(
        '\n',
        "idx\tname\tlvl\tatk\tdef\thp\tcrir\tmiss\tcriv",
        "1\tref\t10\t100\t10\t1000\t0.05\t0.05\t0.5",
        "1\tref\t20\t205\t20\t2001\t0.15\t0.05\t0.5",
        "2\tref\t1\t200\t20\t2000\t0\t0\t0"
    );

    readonly NPCRoleConf tables;

    public NPCRoleConfTests()
    {
        FillConfig(
            ("RoleAttrClient", Reference),
            (
                "RoleNPC",
                "idx\n20010\t\t\tThug\t4\t\t\t\t2001\t20011\t\t\t\t\tmelee1\t\t\thitflyprotect\t0\t\t\tx\t\n20010\t\t\tOther"
            )
        );
        tables = NPCRoleConf.Instance;
        // Kind 1 has rows for the levels 1, 12 and 13, the last one behind the row of kind 2. Kind
        // 2 needs 0 hits to kill, which would be a division by zero if it were used as it stands.
        var kinds = new Config.RoleAttrCalc();
        kinds.Item.Add(
            new RoleAttrCalcRow
            {
                Idx = 1,
                Lvl = 1,
                BehitkillC = 5,
                KillplayerC = 30,
            }
        );
        kinds.Item.Add(
            new RoleAttrCalcRow
            {
                Idx = 1,
                Lvl = 12,
                BehitkillC = 10,
                KillplayerC = 30,
            }
        );
        kinds.Item.Add(
            new RoleAttrCalcRow
            {
                Idx = 2,
                Lvl = 1,
                BehitkillC = 1,
                KillplayerC = 0,
            }
        );
        kinds.Item.Add(
            new RoleAttrCalcRow
            {
                Idx = 1,
                Lvl = 13,
                BehitkillC = 20,
                KillplayerC = 30,
            }
        );
        tables.SetRoleAttrCalc(kinds);
    }

    [Fact]
    public void The_first_of_two_rows_of_one_NPC_counts()
    {
        Assert.Equal("Thug", tables.Find(20010)!.name);
        // The repeated row is a warning, not an error, so the test of the cells can count on a
        // single error.
        Assert.Contains(log.Warnings, line => line.Contains("20010"));
    }

    [Fact]
    public void The_cells_of_an_NPC_are_read_and_a_missing_or_wrong_number_is_1()
    {
        var row = tables.Find(20010)!;
        Assert.Equal(("4", 2001, "20011"), (row.title, row.actid, row.model));
        Assert.Equal(("melee1", "hitflyprotect"), (row.ai, row.resistance));
        Assert.Equal((1f, 1f, 1f), (row.move_speed, row.hitlag_timescale, row.collision_mass));
        Assert.Equal("RoleNPC line 2: cell 22=\"x\" is no number, 1 is used", Assert.Single(log.Errors));
    }

    [Fact]
    public void The_tables_are_complete_once_the_strength_of_the_kinds_is_set() => Assert.True(tables.data_complete);

    [Fact]
    public void A_placement_overrides_the_kind_and_the_reference_of_the_row()
    {
        var row = tables.Find(20010)!;
        // An empty placement falls back to the id of the NPC as its kind and to 1 as its
        // reference.
        Assert.Equal((20010, 1f), (NPCRoleConf.GetAttrIdx(new(), row), NPCRoleConf.GetAttrRefIdx(new(), row)));
        Assert.Equal(
            (7, 2.5f),
            (NPCRoleConf.GetAttrIdx(new() { attr = 7 }, row), NPCRoleConf.GetAttrRefIdx(new() { attrref = 2.5f }, row))
        );
    }

    /// <summary>
    /// The attack is HP / hits / (1 - miss) + defence with the fraction cut off: reference 2 gives
    /// 2000 / 30 + 20 = 86.67, so 86. At level 13 the reference attack of 131.5 is first rounded to
    /// 132; 20 hits of 132 - 13, times 1.08 for the criticals, make 2570.4 and so 2570 HP.
    /// </summary>
    [Theory]
    [InlineData(1, 1, 1, 45, 10, 472, 1)] // attack 1000 / 30 / 0.95 + 10; HP for 5 hits of 100 - 10, with the criticals
    [InlineData(1, 1, 10, 45, 10, 472, 1)] // no row for level 10: the first row counts
    [InlineData(1, 1, 13, 58, 13, 2570, 13)] // this row stands behind one of another kind
    [InlineData(1, 2.004f, 1, 86, 20, 900, 1)] // too little above 2 to ask for reference 3
    [InlineData(1, 1.5f, 1, 66, 15, 687, 1)] // half way between two references
    public void The_strength_of_an_NPC_follows_from_the_hits_that_it_takes_and_needs(
        int kind,
        float reference,
        float level,
        int atk,
        int def,
        int hp,
        int lvl
    )
    {
        var attr = tables.GetAttr(kind, reference, level, 1, 1, 1)!;
        Assert.Equal((atk, def, hp, lvl), (attr.Atk, attr.Def, attr.Hp, attr.Lvl));
    }

    [Fact]
    public void Attributes_between_two_levels_are_interpolated_with_halves_to_the_even_side()
    {
        var half = tables.GetAttrRefOnly(1, 15)!;
        Assert.Equal((152, 15, 1500), (half.Atk, half.Def, half.Hp)); // of 152.5, 15 and 1500.5
        Assert.Equal(0.1f, half.Crir, 5);
        Assert.Equal(20, NPCRoleConf.AttrLerp(10, 30, 1, 3, 2));
    }

    [Fact]
    public void Attributes_from_the_last_level_on_are_those_of_its_row()
    {
        // Level 99 has no row above it to interpolate with, and neither has level 20 itself, so
        // both take the last row as it is.
        Assert.Equal(205, tables.GetAttrRefOnly(1, 99)!.Atk);
        Assert.Equal(2001, tables.GetAttrRefOnly(1, 20)!.Hp);
    }

    [Fact]
    public void A_kind_or_reference_that_a_table_lacks_is_an_error()
    {
        // Reading the tables has already logged the wrong number in the NPC row, which would spoil
        // the exact list below.
        log.Errors.Clear();
        Assert.Null(tables.GetAttr(9, 1, 1, 1, 1, 1));
        // Reference 2.5 lies between 2 and 3, and there is no reference 3.
        Assert.Null(tables.GetAttr(1, 2.5f, 1, 1, 1, 1));
        Assert.Null(tables.GetRoleAttrCalc(9, 1));
        // Each logged line is cut from its first "a", "g" or "G", which removes whatever the log
        // puts before the message.
        Assert.Equal(
            ["attrtp Not Found:9", "grst Not Found:2,1", "GetRoleAttrCalc idx Not Found:9"],
            log.Errors.Select(line => line[line.IndexOfAny(['a', 'g', 'G'])..])
        );
    }

    [Fact]
    public void An_NPC_that_would_never_kill_is_given_100_hits_to_do_so()
    {
        var harmless = tables.GetAttrNoRef(2, 1)!;
        Assert.Equal(20, harmless.Atk); // 1000 / 100 hits / 0.95 + 10
        // One hit of 100 - 10 is enough to kill this kind, so its HP stay near 90, with a little
        // added for the criticals.
        Assert.InRange(harmless.Hp, 80, 100);
    }
}
