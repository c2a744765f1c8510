/*
 * Repeats an exchange between two fighters, one attack per round. Yard creates the battle and the
 * hero; OnFirstStep adds the enemy and the tea. OnStep then counts down, and Next resets both
 * fighters before starting an attack.
 */
using System.Numerics;
using Vorn;

namespace Orvel.Showcase;

/// <summary>A tile thrower aims at Kite; her fans fly back at him, and he loses coins. Tea stands between them. Seen by the fight's own camera.</summary>
sealed class ThrowsScene : Yard
{
    const int Kite = 106;
    const int Thrower = 2020;
    const int Throw = 200;
    const int Fans = 230;
    const int Coin = 501001;
    const int Tea = 1;
    const float Pause = 2;
    const float Apart = 6;

    PlayerObj thrower = null!;
    float rest;
    int next;

    protected override int Hero => Kite;

    public static void Build()
    {
        ItemBaseConf.Instance.SetConf(new() { Item = { new Config.ItemBase.Types.Item { Idx = Coin } } });
        Open<ThrowsScene>(Thrower);
    }

    protected override void OnFirstStep()
    {
        thrower = Enemy(Thrower, default);
        fight.mPickableUsableItemObjMgr!.SpawnItem(Tea, 1, new(0, 0, -2));
    }

    protected override void OnStep()
    {
        // The countdown starts at 0, so the first round begins on the first step.
        if ((rest -= Clock.Delta) <= 0)
            Next();
        // Advances the battle itself; without it no action would play.
        base.OnStep();
    }

    void Next()
    {
        rest = Pause;
        Stand(hero, -Apart / 2, 90);
        Stand(thrower, Apart / 2, 270);
        // Even rounds, from 0, are the thrower's; odd ones are the hero's and also drop a coin.
        if (next++ % 2 == 0)
        {
            thrower.SetAction(Throw, 0);
            return;
        }
        hero.SetAction(Fans, 0);
        fight.SpawnDropGold(1, thrower.GetBeHitPos(), 270);
    }

    static void Stand(PlayerObj character, float x, float face)
    {
        // Refilled each round, so that damage does not add up over the rounds.
        character.mAttr!.SetHPToMax();
        character.SetPos(new(x, 0, -1));
        character.SetAction(100, 0);
        character.SetFaceForce(face);
    }
}
