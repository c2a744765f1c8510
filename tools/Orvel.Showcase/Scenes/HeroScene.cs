using System.Numerics;
using Vorn;

namespace Orvel.Showcase;

/// <summary>A hero of the game walks, runs and punches in a stage, as a fight's own scene and camera show it. W, A, S and D take him over, J punches.</summary>
static class HeroScene
{
    const int Flint = 105;

    public static void Build() =>
        FightStage.Open(
            "kilnyard/kilnyard",
            fight =>
            {
                var hero = new PlayerMajor(new GameRole(new Entity.Role { Id = 1, Cls = Flint }), fight)
                {
                    vInitPos = new Vector3(-3, 0, -1),
                };
                hero.Build();
                PlayerObj character = hero.mPlayerObj!;
                character.mInput = new PlayerInput(character);
                fight.mBattleUserSelf.SetCurPlayer(character);
                var driver = new Node("Driver").Add<HeroDriver>();
                (driver.hero, driver.stage) = (character, (BattleScene)fight.mGameScene!);
                driver.stage.SetMainCamToMainPlayer(character);
            }
        );
}

/// <summary>Gives the hero his orders and his frames, and the camera its own.</summary>
sealed class HeroDriver : Component
{
    const int RunAction = 120;
    const int PunchAction = 200;

    public PlayerObj hero = null!;
    public BattleScene stage = null!;
    float time;

    protected override void OnStep()
    {
        time += Clock.Delta;
        var way = new Vector2(
            (Input.Held(Key.D) ? 1 : 0) - (Input.Held(Key.A) ? 1 : 0),
            (Input.Held(Key.W) ? 1 : 0) - (Input.Held(Key.S) ? 1 : 0)
        );
        bool punches = Input.Down(Key.J);
        if (way == default && !punches)
            way = Round(out punches);
        way = way == default ? way : Vector2.Normalize(way);
        (hero.mInput!.mfDirXOuter, hero.mInput.mfDirZOuter) = (way.X, way.Y);
        if (punches && !PlayerDef.IsAttackState(hero.GetState()))
            hero.SetAction(PunchAction, 0);
        if (Input.Held(Key.Shift) && hero.GetState() == (int)ePlayerState.move)
            hero.SetAction(RunAction, 0);
        hero.OnUpdate(Clock.Delta);
        Battle.Cur!.mModeTiming.SetEngineTimeUpdateDefault(Clock.Delta);
        stage.VisualFrameUpdate();
    }

    /// <summary>Right, a punch, left, a punch.</summary>
    Vector2 Round(out bool punches)
    {
        float t = time % 6;
        punches = t % 3 > 2.2f;
        return punches ? default : new Vector2(t < 3 ? 1 : -1, 0);
    }

    protected override void OnLateStep()
    {
        hero.OnLateUpdate(Clock.Delta);
        stage.DoLateUpdate();
    }
}
