/*
 * Alternates two turns on a timer: the thrower throws, then the hero shoots a fan and coins drop
 * from the thrower. The fight and the hero come from Yard, whose first step and step are called
 * here as well.
 */
using System.Numerics;
using Vorn;

namespace Orvel.Desktop;

/// <summary>A tile thrower aims at a hero; fans fly back at him, and he loses coins. Tea stands between them. Seen by the fight's own camera.</summary>
sealed class ThrowsScene : Yard
{
    const int Thrower = 2020, Throw = 200, Fan = 5, Coin = 501001, Tea = 1;
    const float Pause = 1.6f, Apart = 6;

    PlayerObj thrower = null!;
    float rest;
    int next;

    public static void Build()
    {
        ItemBaseConf.Instance.SetConf(new() { Item = { new Config.ItemBase.Types.Item { Idx = Coin } } });
        Open<ThrowsScene>(Thrower);
    }

    protected override void OnFirstStep()
    {
        base.OnFirstStep();
        thrower = Enemy(Thrower, default);
        fight.mPickableUsableItemObjMgr!.SpawnItem(Tea, 1, new(0, 0, -2));
    }

    protected override void OnStep()
    {
        // The turn is set up before the base steps, so that its actions are already in place then.
        if ((rest -= Clock.Delta) <= 0) Next();
        base.OnStep();
    }

    void Next()
    {
        rest = Pause;
        Stand(hero, -Apart / 2, 90);
        Stand(thrower, Apart / 2, 270);
        // Turns 0, 2, 4 are the thrower's, the odd ones the hero's.
        if (next++ % 2 == 0)
        {
            thrower.SetAction(Throw, 0);
            return;
        }
        hero.CreateShoot(Fan, hero.GetPos() + new Vector3(0.4f, 1.2f, 0), Vector3.UnitX, null, 1);
        fight.SpawnDropGold(1, thrower.GetBeHitPos(), 270);
    }

    /// <summary>
    /// Restores health, place, action and facing, so that no turn depends on how the last one
    /// ended.
    /// </summary>
    static void Stand(PlayerObj character, float x, float face)
    {
        character.mAttr!.SetHPToMax();
        character.SetPos(new(x, 0, -1));
        character.SetAction(100, 0);
        character.SetFaceForce(face);
    }
}
