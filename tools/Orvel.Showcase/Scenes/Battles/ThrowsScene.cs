/*
 * Lets two fighters act in turn, one action every two seconds. Yard creates the battle and the
 * hero; the first step adds the thrower and the item between them, and each Next puts both back on
 * their marks before one of them acts. Even turns belong to the thrower, odd ones to the hero,
 * together with a drop of gold.
 */
using Vorn;

namespace Orvel.Showcase;

/// <summary>
/// A tile thrower aims at Kite; her fans fly back at him, and he loses coins. Tea stands between them. Seen by the
/// battle's own camera.
/// </summary>
sealed class ThrowsScene : Yard
{
    const int ThrowAct = 200;
    const int FansAct = 230;
    const int Coin = 501001;
    const int Tea = 1;
    const float Pause = 2;
    const float Apart = 6;

    PlayerObj thrower = null!;
    /// <summary>
    /// Starts at 0, so the first action comes in the first step.
    /// </summary>
    float rest;
    int next;

    protected override int Hero => Cast.Kite;

    public static void Build()
    {
        // The coin's entry is registered before the scene opens, so it is there when gold first
        // drops.
        ItemBaseConf.Instance.SetConf(new() { Item = { new Config.ItemBase.Types.Item { Idx = Coin } } });
        Open<ThrowsScene>(Cast.Thrower);
    }

    protected override void OnFirstStep()
    {
        thrower = Enemy(Cast.Thrower, default);
        battle.mPickableUsableItemObjMgr!.SpawnItem(Tea, 1, new(0, 0, -2));
    }

    protected override void OnStep()
    {
        rest -= Clock.Delta;
        if (rest <= 0)
            Next();
        base.OnStep();
    }

    void Next()
    {
        rest = Pause;
        Stand(hero, -Apart / 2, Facing.Right);
        Stand(thrower, Apart / 2, Facing.Left);
        if (next++ % 2 == 0)
        {
            thrower.SetAction(ThrowAct, ActOverride.WhenUnhurt);
            return;
        }
        hero.SetAction(FansAct, ActOverride.WhenUnhurt);
        battle.SpawnDropGold(1, thrower.GetBeHitPos(), Facing.Left);
    }

    /// <summary>
    /// Restores full HP and ends whatever the last turn left running. The marks are at x = -3 and
    /// 3, the two halves of Apart.
    /// </summary>
    static void Stand(PlayerObj character, float x, float face)
    {
        character.mAttr!.SetHPToMax();
        character.SetPos(new(x, 0, -1));
        character.SetAction(ActIds.Stand, ActOverride.WhenUnhurt);
        character.SetFaceForce(face);
    }
}
