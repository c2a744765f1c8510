using Orvel.Packing;

namespace Orvel.Tests;

/// <summary>The clips that code makes.</summary>
public sealed class FighterClipTests : IDisposable
{
    readonly Engine engine = new(new());

    public void Dispose() => engine.Dispose();

    [Fact]
    public void Axe_strikes_the_ground_and_not_through_it()
    {
        BodyPlan plan = Axe.Body;
        var sculptor = new Sculptor(plan);
        Axe.Model.Dress(sculptor);
        Mesh body = sculptor.Build("axe");
        int hand = plan.IndexOf("HandR");
        Vector3[] hammer =
        [
            .. body.Vertices.Where((_, i) => (int)body.BoneIndices[i].X == hand).Select(at => at - plan.Rest(hand)),
        ];
        string[] blows = ["107att1", "107att2", "107att3", "107sk1", "107sk2", "107sk3", "107ult"];
        foreach (string blow in blows)
        {
            float lowest = Bones(MotionNamed(blow), plan)
                .Min(bones => hammer.Min(at => Vector3.Transform(at, bones[hand]).Y));
            Assert.True(lowest > -0.08f, $"{blow}: the hammer is {-lowest:0.00} m under the ground");
        }
    }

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
        for (int frame = 0; frame <= motion.Frames; frame++)
        {
            state.Time = frame / Motion.Rate;
            player.Sample();
            yield return [.. bones.Select(bone => bone.ToWorld)];
        }
    }
}
