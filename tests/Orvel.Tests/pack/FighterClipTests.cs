/*
 * Poses skeletons with the clips of the sample game and measures where hands, heads, weapons and
 * feet end up. MotionOf turns a fighter's name and an act number into a clip: the act's XML gives
 * the clip's name, and the gallery gives the motion of that name. Bones then plays the motion on a
 * fresh skeleton and yields the world matrices of its bones, one array for each frame. The tests
 * take single frames or the lowest point over all frames and hold them against a limit.
 */
using System.Xml.Linq;
using Orvel.Packing;

namespace Orvel.Tests;

/// <summary>The clips that code makes, as the acts of the sample game play them.</summary>
public sealed class FighterClipTests : IDisposable
{
    /// <summary>
    /// Five levels up from the build output, so the tests read the act sources themselves and not a
    /// packed copy.
    /// </summary>
    static readonly string acts = Path.Combine(AppContext.BaseDirectory, "../../../../../content/act");

    const int Dodge = 270;
    const int UseItem = 280;
    const int LobItem = 281;

    readonly Engine engine = new(new());

    public void Dispose() => engine.Dispose();

    [Theory]
    [InlineData("105")]
    [InlineData("106")]
    [InlineData("107")]
    [InlineData("201")]
    [InlineData("202")]
    [InlineData("203")]
    [InlineData("209")]
    [InlineData("271")]
    [InlineData("272")]
    public void No_hand_jumps_when_a_fighter_stands_again(string fighter)
    {
        BodyPlan plan = Gallery.Clips.Single(group => group.Name == fighter).Plan;
        Motion stand = MotionOf(fighter, ActIds.Stand);
        Vector3[] ready = Hands(stand, 0);
        // An act number is ten times the player state, plus a variant in the last digit where
        // there is one.
        int[] moves = [(int)ePlayerState.standup * 10, ActIds.Born, ActIds.Hurt, ActIds.Hurt + 2];
        // Only the fighters 105 to 107 begin with '1' here, so the others are not asked for these
        // three acts.
        if (fighter[0] == '1')
            moves = [.. moves, Dodge, UseItem, LobItem];
        foreach (int act in moves)
        {
            Motion before = MotionOf(fighter, act);
            // Bones yields Frames + 1 poses, so the index Frames is the last one. Zip pairs left
            // hand with left hand and right with right, as Hands returns both in the same order.
            foreach (var (hand, at) in Hands(before, before.Frames).Zip(ready))
                Assert.True(
                    Vector3.Distance(hand, at) < 0.1f,
                    $"{before.Name} ends at {hand}, {stand.Name} begins at {at}"
                );
        }

        Vector3[] Hands(Motion motion, int frame)
        {
            Matrix4x4[] bones = Bones(motion, plan).ElementAt(frame);
            return [bones[plan.IndexOf("HandL")].Translation, bones[plan.IndexOf("HandR")].Translation];
        }
    }

    [Theory]
    [InlineData("105")]
    [InlineData("106")]
    [InlineData("107")]
    public void A_dodge_goes_over_the_ground_and_not_through_it(string hero)
    {
        BodyPlan plan = Gallery.Clips.Single(group => group.Name == hero).Plan;
        int head = plan.IndexOf("Head");
        // This is the origin of the head bone, not the lowest point of its mesh.
        float lowest = Bones(MotionOf(hero, Dodge), plan).Min(bones => bones[head].Translation.Y);
        Assert.True(lowest > 0, $"the head is {-lowest:0.00} m under the ground");
    }

    [Fact]
    public void Axes_hammer_stays_above_the_ground()
    {
        // In the clip "107carried" another character holds him up in the air.
        foreach (Motion motion in WoodcutterMotions.All().Where(one => one.Name != "107carried"))
            StaysAboveGround(Axe.Model, motion);
    }

    [Fact]
    public void A_dead_fencers_blade_stays_above_the_ground()
    {
        StaysAboveGround(OddVessels.Fencer, MotionOf("271", ActIds.Die));
        StaysAboveGround(OddVessels.Fencer, MotionOf("271", (int)ePlayerState.deadlie * 10));
    }

    /// <summary>Checks what the fighter holds in the right hand.</summary>
    static void StaysAboveGround(Fighter fighter, Motion motion)
    {
        var sculptor = new Sculptor(fighter.Plan);
        fighter.Dress(sculptor);
        Mesh body = sculptor.Build(fighter.Model);
        int hand = fighter.Plan.IndexOf("HandR");
        // The weapon is every vertex whose first bone is the right hand, which takes in the hand's
        // own mesh as well. Taking off the rest position makes the places relative to the hand, so
        // that the hand's matrix in a frame carries them to where they are in that frame. Without
        // this step the rest position would count twice.
        Vector3[] weapon =
        [
            .. body
                .Vertices.Where((_, i) => (int)body.BoneIndices[i].X == hand)
                .Select(at => at - fighter.Plan.Rest(hand)),
        ];
        float lowest = Bones(motion, fighter.Plan).Min(bones => weapon.Min(at => Vector3.Transform(at, bones[hand]).Y));
        // The weapon may sink up to 8 cm into the ground before this fails.
        Assert.True(lowest > -0.08f, $"{motion.Name}: the weapon is {-lowest:0.00} m under the ground");
    }

    [Theory]
    [InlineData(ActIds.Hurt)]
    [InlineData(ActIds.Hurt + 1)]
    [InlineData(ActIds.Hurt + 2)]
    [InlineData((int)ePlayerState.standup * 10)]
    public void A_hit_dummys_foot_stays_above_the_ground(int act)
    {
        int post = Villagers.Post.IndexOf("Body");
        float lowest = Bones(MotionOf("291", act), Villagers.Post).Min(bones => bones[post].Translation.Y);
        Assert.True(lowest > -0.01f, $"its foot is {-lowest:0.00} m under the ground");
    }

    [Fact]
    public void The_urn_keeps_its_face_in_sight_while_it_winds_up_for_a_slap()
    {
        // Take(14) looks at the frames 0 to 13; the slap after them may turn as far as it likes.
        const int windUp = 14;
        const float fromFrontToEye = 19;
        BodyPlan plan = OddVessels.Urn;
        int chest = plan.IndexOf("Chest");
        foreach (Matrix4x4[] bones in Bones(MotionOf("272", 200), plan).Take(windUp))
        {
            // TransformNormal leaves out the translation, so only the turn of the chest counts.
            // Facing +Z gives 0 degrees: an ahead of (0.3, 0, 0.95) has turned by about 18 and
            // passes, one of (0.5, 0, 0.87) by about 30 and fails.
            Vector3 ahead = Vector3.TransformNormal(Vector3.UnitZ, bones[chest]);
            float turn = MathF.Abs(MathF.Atan2(ahead.X, ahead.Z)) * Num.RadToDeg;
            Assert.True(turn < fromFrontToEye, $"seen from the side, it has turned away by {turn:0} degrees");
        }
    }

    /// <summary>The first clip of an act, in the fighter's group or in the one that all fall back to.</summary>
    static Motion MotionOf(string fighter, int act) => MotionNamed(ClipOf(fighter, act) ?? ClipOf("100", act)!);

    /// <summary>
    /// Returns null if the group has no such act or its first SubAct names no clip; MotionOf then
    /// asks group "100".
    /// </summary>
    static string? ClipOf(string group, int act)
    {
        using var file = new MemoryStream(ActSource.Read(Path.Combine(acts, group + ".xml")));
        XElement? found = XElement.Load(file).Elements("Anm").FirstOrDefault(one => (int)one.Attribute("id")! == act);
        return (string?)found?.Element("SubAct")!.Attribute("AnmClip");
    }

    /// <summary>
    /// Single throws unless exactly one motion in all groups has the name.
    /// </summary>
    static Motion MotionNamed(string name) =>
        Gallery.Clips.SelectMany(group => group.Motions()).Single(motion => motion.Name == name);

    /// <summary>Where the bones are in each frame of a clip.</summary>
    static IEnumerable<Matrix4x4[]> Bones(Motion motion, BodyPlan plan)
    {
        Node root = plan.Build(motion.Name, out Node[] bones);
        var player = root.Add<ClipPlayer>()!;
        player.AddClip(motion.Build(plan), motion.Name);
        player.Play(motion.Name);
        ClipState state = player.Find(motion.Name)!;
        // The end is included, so a clip of 10 frames yields 11 poses.
        for (int frame = 0; frame <= motion.Frames; frame++)
        {
            // The time is set by hand and sampled at once, so the poses do not depend on a running
            // clock. Each pose is a new array, which stays as it is when the next frame is
            // sampled.
            state.Time = frame / Motion.Rate;
            player.Sample();
            yield return [.. bones.Select(bone => bone.ToWorld)];
        }
    }
}
