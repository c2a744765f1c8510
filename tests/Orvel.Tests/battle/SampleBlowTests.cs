namespace Orvel.Tests;

/// <summary>Where the plain blows of the sample game's heroes go.</summary>
public sealed class SampleBlowTests() : FightState(("SceneObjConf", Text("text/SceneObjConf.xml")))
{
    const float Right = 90;
    const int Hamper = 2411;

    static string Text(string name) =>
        File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "../../../../../content", name));

    [Fact]
    public void Without_a_direction_a_blow_turns_to_the_nearest_enemy()
    {
        Lua(Text("lua/d21_aim.lua"));
        Enter();
        PlayerObj hero = Fighter(1, 1);
        PlayerObj near = Fighter(2, 2);
        PlayerObj far = Fighter(3, 2);
        fight.mBattleUserSelf.SetCurPlayer(hero);

        float FaceOfBlow(Action arrange)
        {
            hero.SetFace(Right);
            near.SetPos(new(0, 0, 1.2f));
            far.SetPos(new(-1.8f, 0, 0));
            arrange();
            Lua("AimBlow(Battle.Cur:GetSelfPlayer())");
            return MathF.Round(PlayerDef.DeltaFace(hero.GetFace(), 0));
        }

        Assert.Equal(0, FaceOfBlow(() => { }));
        Assert.Equal(Right, FaceOfBlow(() => far.SetPos(new(1.8f, 0, 0.8f)))); // he faces this one already
        Assert.Equal(Right, FaceOfBlow(() => far.SetPos(new(1.6f, 2.5f, 0)))); // and has launched this one
        hero.mInput!.mfDirX = 1;
        Assert.Equal(Right, FaceOfBlow(() => { }));
        hero.mInput.mfDirX = 0;

        SceneObj hamper = new Node("hamper").Add<SceneObj>();
        hamper.mOwner = new NPCSceneObj(Hamper, Role(5), null, fight);
        hamper.InitComponents();
        Assert.Equal(Right, FaceOfBlow(() => hamper.SetPos(new(1, 0, 0.2f))));
        Assert.Equal(0, FaceOfBlow(() => hamper.SetPos(new(1.5f, 0, 0)))); // the enemy is closer
        hamper.Node.Active = false;

        near.mStateMgr!.SetStateByType((int)ePlayerState.groundlie);
        Assert.Equal(-Right, FaceOfBlow(() => { }));
        Assert.Equal(Right, FaceOfBlow(() => far.SetPos(new(-2.1f, 0, 0))));
    }
}
