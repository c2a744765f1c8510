namespace Orvel.Tests;

/// <summary>How far a hero gets must not depend on the frame rate.</summary>
public sealed class FrameRateTests : FightState
{
    const int Punch = 200;
    const float Speed = 4;
    const float PunchWay = 2;
    const float PunchSeconds = 0.6f;
    const float Hover = 0.1f;

    readonly PlayerObj hero;

    public FrameRateTests()
    {
        Enter();
        fight.mBattleUserSelf.AddPlayer(hero = Fighter(1, 1));
        fight.SetPlayerSelf(hero);
        Frames(10);
    }

    void Pass(float seconds, float frame) => Frames((int)MathF.Round(seconds / frame), frame);

    [Theory]
    [InlineData(20)]
    [InlineData(40)]
    [InlineData(60)]
    [InlineData(144)]
    public void A_walk_and_a_punch_end_at_the_same_place_at_any_rate(int rate)
    {
        float frame = 1f / rate,
            from = hero.GetPos().X;
        Steer(hero, 1, 0);
        Pass(1.5f, frame);
        Steer(hero, 0, 0);
        Pass(0.5f, frame);
        float walked = hero.GetPos().X - from;
        // Input counts from the next frame on, and the last step of a walk is a whole one.
        Assert.InRange(walked, 1.5f * Speed - 2 * Speed * frame, 1.5f * Speed + 2 * Speed * frame);

        hero.SetAction(Punch, 0);
        Pass(1, frame);
        // The next act takes over in the last frame of the punch, so the way of that frame is missing.
        Assert.InRange(
            hero.GetPos().X - from - walked,
            PunchWay * (1 - frame / PunchSeconds) - 0.01f,
            PunchWay + 0.01f
        );
        Assert.Equal((int)ePlayerState.stand, hero.GetState());
        Assert.InRange(hero.GetPos().Y, -0.01f, Hover);
    }

    [Fact]
    public void A_frame_of_a_second_is_cut_and_carries_nobody_through_a_wall()
    {
        Steer(hero, 1, 0);
        Frames(10);
        float from = hero.GetPos().X;
        Frames(1, 1);
        Assert.Equal(ClientSettings.fBattleLogicUpdateMaxInterval * Speed, hero.GetPos().X - from, 0.01);

        float wall = hero.GetPos().X + 0.8f;
        Ground(new(wall + 0.05f, 1, 0), new(0.1f, 4, 20));
        for (int i = 0; i < 5; i++)
            Frames(1, 1);
        Assert.InRange(hero.GetPos().X, wall - 0.8f, wall);
        Assert.InRange(hero.GetPos().Y, -0.01f, Hover);
    }
}
