/*
 * Checks which sounds outlive the projectile that began them. The test builds a ShootObj by hand,
 * steps it through a motion of two frames with a sound triggered in frame 1 or 2, destroys its
 * node and then listens. A delayed single sound begun in the last frame remains, while one begun
 * earlier, or one that repeats, is gone.
 */
namespace Orvel.Tests;

/// <summary>What is heard of a projectile after its end.</summary>
public sealed class ShootSoundTests : HeardTests
{
    const string Late = """{"md":0,"res":"late","delay":0.5}""";
    const string Again = """{"md":3,"res":"again","interval":0.1}""";
    const string Both = $$"""{"md":2,"child":[{{Late}},{"md":1,"child":[{{Again}}]}]}""";

    /// <summary>The projectile ends in the second frame, which may still begin a sound.</summary>
    [Theory]
    [InlineData(1, Late, "")]
    [InlineData(1, Again, "")]
    [InlineData(2, Late, "late")]
    [InlineData(2, Again, "")]
    [InlineData(2, Both, "late")]
    public void Only_sounds_of_its_last_frame_that_end_by_themselves_are_heard_after_a_projectile(
        int frame,
        string sound,
        string heard
    )
    {
        Write("Audio/late", 9);
        Write("Audio/again", 0.01f);
        Define(sound);
        FillConfig(
            (
                "ShootConf",
                $"""
                <Root><Shoot id="1"><State id="1"><Motion type="line"><pt pos="0,0,1" f="2"/></Motion>
                  <TimeTrigger frame="{frame}"><Audio event="hit"/></TimeTrigger></State></Shoot></Root>
                """
            )
        );
        // The second round must give the same result, so the first may leave nothing behind that
        // changes it.
        for (int i = 0; i < 2; i++)
        {
            var shoot = new Node("shot").Add<ShootObj>();
            shoot.Init(
                default(ShootCreateParam) with
                {
                    mPro = ShootConfMgr.Instance().GetPro(1),
                    vDir = Vector3.UnitZ,
                },
                1
            );
            shoot.OnUpdateLogic(0.02f);
            Assert.False(shoot.bWaitDestroy);
            shoot.OnUpdateLogic(0.02f);
            Assert.True(shoot.bWaitDestroy);
            Engine.Destroy(shoot.Node);
            // Ten steps of 0.1 s go past the delay of 0.5 s, so a sound still waiting has had time
            // to begin.
            for (int step = 0; step < 10; step++)
                Step(0.1f);
            Assert.Equal(heard, string.Join(' ', Playing.Select(static source => source.sResCached)));
            Assert.Equal(heard == "" ? 0 : 1, events.lstEvent.Count);
            events.InterruptByID("hit", true);
            Step(10);
            Step(0);
        }
    }
}
