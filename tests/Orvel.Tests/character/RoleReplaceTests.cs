/*
 * Checks the tables in which RoleReplaceMgr swaps effects, shoots and hit settings for others,
 * filled either by single calls or by a configured group. A key without an entry is translated to
 * itself.
 */
namespace Orvel.Tests;

public class RoleReplaceTests : CleanState
{
    readonly RoleReplaceMgr replace = new();

    [Fact]
    public void A_replacement_is_removed_only_by_whoever_has_set_it()
    {
        replace.AddEffectReplace("a", "b");
        replace.AddEffectReplace("a", "c");
        replace.AddEffectReplace("c", "d");
        // The later entry "c" has taken the place of "b", so this removal finds another value and
        // changes nothing. The translation also stops after one step: "a" gives "c", not "d".
        replace.RemoveEffectReplace("a", "b");
        Assert.Equal("c", replace.TransEffectByName("a"));
        replace.RemoveEffectReplace("a", "c");
        Assert.Equal("a", replace.TransEffectByName("a"));

        replace.AddShootReplace(1, 2);
        replace.RemoveShootReplace(1, 3);
        Assert.Equal((2, 5), (replace.TransShoot(1), replace.TransShoot(5)));
        replace.AddHitProReplace(1, 2);
        replace.RemoveHitProReplace(1);
        Assert.Equal(1, replace.TransHitPro(1));
    }

    [Fact]
    public void A_replacement_group_that_comes_again_is_rejected_line_by_line()
    {
        // Group 1 is interrupted by group 2, so its last two lines are rejected with an error
        // each. The shoot 0 in the first line is not replaced.
        FillConfig(("RoleReplace", "head\n1\ta\tA\t0\t9\n1\t\t\t10\t20\n2\tb\tB\n1\tc\tC\n1\td\tD"));
        replace.AddReplaceByIdx(1);
        replace.AddReplaceByIdx(7);
        Assert.Equal("A", replace.TransEffectByName("a"));
        Assert.Equal("b", replace.TransEffectByName("b"));
        Assert.Equal("c", replace.TransEffectByName("c"));
        Assert.Equal(20, replace.TransShoot(10));
        Assert.Equal(0, replace.TransShoot(0));
        Assert.Equal(["RoleReplace Dup Detected:1", "RoleReplace Dup Detected:1"], log.Errors);
    }
}
