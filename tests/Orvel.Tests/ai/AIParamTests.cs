/*
 * Checks how rows of the AI table turn into parameters, and how AIUtil judges attack ranges and
 * chances. Tests of single cells parse one row through Read, with no table involved. Tests of
 * lookup go through Load, which fills the config text and loads it into the shared
 * AIParamMgr.Instance before Find is asked. Both get rows from Row, which places values by cell
 * number and leaves the other cells empty.
 */
namespace Orvel.Tests;

public class AIParamTests : Fight
{
    static AIParam Read(params (int, object)[] cells) => AIParam.Read(new(Row(cells)));

    static AIParamMgr Load(params string[] rows)
    {
        FillConfig(("AIParam", string.Join('\n', ["a", "b", .. rows])));
        var table = AIParamMgr.Instance;
        table._LoadFile();
        return table;
    }

    [Fact]
    public void An_AI_row_may_lack_its_last_cells_but_not_its_first_ones()
    {
        // A row needs its first 42 cells.
        string half = string.Join('\t', Row((0, "half"), (41, 0.5f)).Split('\t')[..42]);
        var table = Load("short\t1", half);
        Assert.Equal(
            (0.5f, 0f),
            (table.Find("half")!.mHitProcParam.WaitProb, table.Find("half")!.mHitProcParam.WaitTime.v1)
        );
        Assert.Null(table.Find("short"));
    }

    [Fact]
    public void The_first_of_two_AI_rows_with_one_id_counts_and_a_reload_without_a_text_keeps_it()
    {
        // The third row has no id and must not upset the load. Find returns the earlier "x" row,
        // so AlarmRange is 1 and not 2.
        var table = Load(Row((0, "x"), (2, 1)), Row((0, "x"), (2, 2)), Row((2, 3)));
        Assert.Equal(1, table.Find("x")!.mIdleParam.AlarmRange);
        table.ForceReload();
        Assert.NotNull(table.Find("x"));
        Assert.Contains(log.Warnings, line => line.Contains("AIParam"));
    }

    [Fact]
    public void The_cells_of_an_AI_row_are_read_into_its_parameters()
    {
        var row = Read(
            (8, "3,4"),
            (15, 0.6f),
            (16, 0.3f),
            (27, "1.5,4,9"),
            (32, 2),
            (36, 7),
            (40, 230),
            (48, 5),
            (52, 9),
            (65, "101,5,2;102,3,1,4;7"),
            (68, "2001=3;2002=1.5")
        );
        Assert.Equal(new Vector2(3, 4), row.mApproachParam.RandomMoveRange);
        // Cells 15 and 16 hold 0.6 and 0.3, and AbortProb is what they leave of 1.
        Assert.Equal(0.1f, row.mPreAttackParam.AbortProb, 5);
        // Attack slots lie five cells apart, with ranges in cells 27, 32 and 37. A lone 2 fills
        // both ends, and the empty cell 37 gives (1, 1).
        Assert.Equal(
            [(1.5f, 4f), (2f, 2f), (1f, 1f)],
            row.arAttParam.Select(slot => (slot.AttackDist.v1, slot.AttackDist.v2))
        );
        Assert.Equal((7f, 230), (row.arAttParam[2].fCD, row.arAttParam[2].nActParam));
        Assert.Equal(
            (5f, 9f),
            (row.mHitProcParam.StandUpInstantAttack.fReqFury, row.mHitProcParam.StandUpInstantAttack.fCD)
        );
        // A missing fourth number gives a stack of 1, while the lone "7" still yields an entry,
        // with zeros throughout.
        Assert.Equal(
            [(101, 5f, 2f, 1), (102, 3f, 1f, 4), (0, 0f, 0f, 0)],
            row.mHitProcParam.TriggerFuryUstate.arUs.Select(us => (us.id, us.dur, us.str, us.stack))
        );
        Assert.Equal([(2001, 3f), (2002, 1.5f)], row.arInitCountDown.Select(wait => (wait.act, wait.cd)));
        // Unlike an attack range, a point given by a single number is dropped altogether.
        Assert.Equal(default, Read((8, 3)).mApproachParam.RandomMoveRange);
    }

    [Fact]
    public void An_attack_range_counts_the_height_and_excludes_its_nearer_end()
    {
        var (one, other) = (Hero(), Hero(2));
        bool At(float x, float y)
        {
            other.SetPos(one.GetPos() + new Vector3(x, y, 0));
            return AIUtil.PlayerInAttackRange(one, other, 1, 3);
        }
        // Distance 1 is excluded and 3 included. The offset (2.9, 2) is about 3.5 long, so it
        // fails although its x alone would fit.
        Assert.Equal([false, true, false, true], [At(1, 0), At(3, 0), At(2.9f, 2), At(0, 2)]);
        Assert.False(AIUtil.PlayerInAttackRange(one, null, 1, 3));
    }

    [Fact]
    public void One_random_number_decides_between_several_chances()
    {
        int[] counts = new int[3];
        for (int i = 0; i < 3000; i++)
            counts[AIUtil.MultiProbability([0.2f, 0.3f, 1])]++;
        Assert.InRange(counts[0], 500, 700);
        // The second chance keeps its full 0.3, about 900 of 3000. Separate draws would give 0.8 *
        // 0.3, about 720, and miss this range.
        Assert.InRange(counts[1], 800, 1000);
        // When no chance hits, the last index is returned; an empty list gives -1.
        Assert.Equal(1, AIUtil.MultiProbability([0, 0]));
        Assert.Equal(-1, AIUtil.MultiProbability(Array.Empty<float>()));
    }
}
