/*
 * Checks the rules of PlayerDef for choosing targets, for headings in degrees, and for the numbers
 * and words that stand for states, target types and skill slots. Target rules are compared as
 * strings of 0 and 1, one digit for each candidate, so that a whole row of a filter shows at once.
 * Fighter supplies the candidates, which differ in team and in the id of their owner.
 */
namespace Orvel.Tests;

public class PlayerDefTests : CleanState
{
    /// <summary>
    /// Team and owner are set separately, because a copy with the same owner id is a different
    /// object from the fighter itself.
    /// </summary>
    static PlayerObj Fighter(int team, long id)
    {
        var fighter = new Node().Add<PlayerObj>();
        fighter.mOwner = new() { lID = id };
        fighter.nTeam = team;
        return fighter;
    }

    [Fact]
    public void Filters_tell_friend_from_foe()
    {
        PlayerObj me = Fighter(1, 10),
            friend = Fighter(1, 11),
            foe = Fighter(2, 12),
            myCopy = Fighter(1, 10);
        string Hits(int filter) =>
            string.Concat(
                new[] { me, friend, foe, null }.Select(t => PlayerDef.CheckTargetFilter(me, t, filter) ? '1' : '0')
            );
        // The digits stand for me, friend, foe and null. Filter 0 takes foes, 1 anyone but me, 2
        // everyone and 3 my team; the unknown 7 acts like 0. Null is never hit.
        Assert.Equal(["0010", "0110", "1110", "1100", "0010"], new[] { 0, 1, 2, 3, 7 }.Select(Hits));
        string Reaches(int type) =>
            string.Concat(
                new[] { myCopy, friend, foe }.Select(t => PlayerDef.CheckAuroraTargetFilter(me, t, type) ? '1' : '0')
            );
        // The digits stand for myCopy, friend and foe. Here the owner's id decides what is "self",
        // so type 1 leaves out the copy and type 5 takes nothing else. The unknown type 6 reaches
        // nobody.
        Assert.Equal(["110", "010", "001", "111", "011", "100", "000"], Enumerable.Range(0, 7).Select(Reaches));
        // Filter 2 accepts everyone, so only the destruction can explain the refusal.
        Engine.DestroyNow(foe);
        Assert.False(PlayerDef.CheckTargetFilter(me, foe, 2));
    }

    [Fact]
    public void Headings_turn_the_short_way()
    {
        // The result is the first heading minus the second, brought into -180 up to but not
        // including 180: 170 - (-170) = 340 becomes -20, and a half turn is -180 either way.
        Assert.Equal(
            [-20, 20, -180, -180],
            new[]
            {
                PlayerDef.DeltaFace(170, -170),
                PlayerDef.DeltaFace(-170, 170),
                PlayerDef.DeltaFace(0, 180),
                PlayerDef.DeltaFace(180, 0),
            }
        );
        Assert.Equal([0, 90, 0], new[] { 180f, -90, 540 }.Select(PlayerDef.NegativeFace));
        // Heading 0 points along the second axis and 90 along the first. A zero direction has no
        // heading, and gives -90.
        Assert.Equal(
            [90, -90, -90, 180, -135, 135],
            new[] { (1, 0), (-1, 0), (0, 0), (0, -1), (-1, -1), (1, -1) }.Select(d =>
                PlayerDef.Dir2Face(d.Item1, d.Item2)
            )
        );
        Assert.True(Vector3.Distance(Vector3.UnitX, PlayerDef.Face2Dir(90)) < 1e-6f);
    }

    [Fact]
    public void An_act_number_gives_its_state_and_a_state_is_passive_or_ready_to_attack()
    {
        // The first two digits are the state: 205 is divided by 10, but 1000 and 2150 by 100.
        Assert.Equal([20, 99, 10, 21], new[] { 205, 999, 1000, 2150 }.Select(PlayerDef.StateParamToState));
        Assert.Equal([13, 14, 30, 31, 32, 33, 35, 39], Enumerable.Range(0, 50).Where(PlayerDef.IsPassiveState));
        Assert.Equal([10, 11, 12, 16], Enumerable.Range(0, 50).Where(PlayerDef.IsAttackReadyState));
    }

    [Fact]
    public void An_unknown_word_for_a_target_gives_the_default()
    {
        Assert.Equal(PlayerDef.eTargetSort.eNearest, PlayerDef.String2TargetSort("nearest"));
        Assert.Equal(PlayerDef.eTargetSort.eDefault, PlayerDef.String2TargetSort("Nearest"));
        // The second argument is the default, returned for a word that is not known. Capitals
        // count, as "Nearest" shows.
        Assert.Equal(1, PlayerDef.String2AuroraTargetType("AllyNoSelf", 3));
        Assert.Equal(3, PlayerDef.String2AuroraTargetType("", 3));
    }

    [Fact]
    public void Only_known_skill_slots_have_names()
    {
        Assert.Equal("道具3", PlayerDef.SkillTypeToName(13));
        Assert.Equal("", PlayerDef.SkillTypeToName(14));
        Assert.Equal("", PlayerDef.SkillTypeToName(-1));
    }
}
