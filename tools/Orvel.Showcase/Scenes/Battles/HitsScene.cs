using System.Numerics;
using Vorn;

namespace Orvel.Showcase;

/// <summary>
/// A footman comes to life, is struck with the hero's blows, burns and dies, seen by the battle's own camera.
/// </summary>
sealed class HitsScene : Yard
{
    const int Dodge = 270;
    const float Pause = 2.2f;
    static readonly Vector3 HeroPlace = new(-0.75f, 0, -1);
    static readonly Vector3 Victim = new(0.75f, 0, -1);
    static readonly int[] acts = [Dodge, 200, 201, 202, 210, 230, 250, 220];

    PlayerObj? victim;
    float rest;
    int next;

    public static void Build() => Open<HitsScene>(Cast.Footman);

    protected override void OnStep()
    {
        rest -= Clock.Delta;
        if (rest <= 0)
            Strike();
        base.OnStep();
    }

    /// <summary>Puts both fighters back on their marks and has the hero play his next act.</summary>
    void Strike()
    {
        rest = Pause;
        int act = acts[next++ % acts.Length];
        if (!victim.IsAlive() || victim.IsHPZero)
            victim = Enemy(Cast.Footman, Victim, "rise");
        else
        {
            victim.SetPos(Victim);
            victim.SetAction(ActIds.Stand, ActOverride.WhenUnhurt);
            victim.SetFaceForce(Facing.Left);
            victim.mAttr!.SetHPToMax();
            if (act == acts[^1])
                victim.SetHP(1);
        }
        hero.SetPos(HeroPlace);
        hero.SetFaceForce(act == Dodge ? Facing.Left : Facing.Right);
        hero.SetAction(act, ActOverride.WhenUnhurt);
    }
}
