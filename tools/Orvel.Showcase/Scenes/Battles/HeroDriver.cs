/*
 * Turns the keys, or a walk of its own while none is used, into input and actions for the hero,
 * then advances him, the battle's time and the stage by one frame. HeroScene sets hero and stage
 * right after adding it.
 */
using System.Numerics;
using Vorn;

namespace Orvel.Showcase;

/// <summary>Steers the hero, and updates him and the camera in each frame.</summary>
sealed class HeroDriver : Component
{
    const int PunchAct = 200;

    public PlayerObj hero = null!;
    public BattleScene stage = null!;
    float time;

    protected override void OnStep()
    {
        time += Clock.Delta;
        Vector2 way = WalkKeys.Way;
        bool punches = Input.Down(Key.J);
        if (way == default && !punches)
            way = Round(out punches);
        // A zero vector is left alone, since normalizing it would give NaN as the direction.
        way = way == default ? way : Vector2.Normalize(way);
        hero.mInput!.mfDirXOuter = way.X;
        hero.mInput.mfDirZOuter = way.Y;
        // A punch has to wait until the current attack is over, so Round may ask for one in many
        // frames running.
        if (punches && !PlayerDef.IsAttackState(hero.GetState()))
            hero.SetAction(PunchAct, ActOverride.WhenUnhurt);
        if (Input.Held(Key.Shift) && hero.GetState() == (int)ePlayerState.move)
            hero.SetAction(ActIds.Run, ActOverride.WhenUnhurt);
        hero.OnUpdate(Clock.Delta);
        Battle.Cur!.mModeTiming.SetEngineTimeUpdateDefault(Clock.Delta);
        stage.VisualFrameUpdate();
    }

    /// <summary>The hero's round: to the right, a punch, to the left, a punch.</summary>
    Vector2 Round(out bool punches)
    {
        // Six seconds a round: right until 2.2, punch until 3, left until 5.2, punch until 6. At t
        // = 5.5, 5.5 % 3 = 2.5 is above 2.2, so he punches.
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
