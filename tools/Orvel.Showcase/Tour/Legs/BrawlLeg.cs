/*
 * Tries the hero's moves in a real stage instead of on practice dummies. One footman is put before
 * the hero and kept as the victim through the kick, the lift and the throw, so the steps must
 * follow each other in this order. Fighting then goes on until somebody burns and a feather has
 * dropped, which the leg makes certain by changing the drop table beforehand. At the end WalkTo
 * steers the hero to the item until he has one.
 */
using System.Numerics;
using Vorn;

namespace Orvel.Showcase;

/// <summary>
/// Moves on real enemies: one is stunned, lifted and thrown, one burns, and one drops an item to pick up.
/// </summary>
sealed class BrawlLeg : MovesLeg
{
    const int CommonDrops = 1;
    const int FirstChapter = 1;
    const int Feather = 4;

    public override IEnumerable<object> Play()
    {
        yield return LogIn();
        yield return EnterStage(TileMarket);
        yield return Shown("UINPCDialog/Skip");
        yield return Back();
        yield return Until("the back key has skipped the story", () => !Battle.UI!.IsNPCDialogActive());
        yield return Until("a footman stands", () => Footman != null);
        // Footman searches anew at each call and could give another enemy later, so the one found
        // now is kept.
        PlayerObj victim = Footman!;

        // Sets the scene: the footman stands right before the hero, and every enemy drops a feather, in this chapter
        // only.
        victim.SetPos(Hero.GetPos() + new Vector3(1.6f, 0, 0));
        // This changes the table that the battle itself reads, so it has to be done before the
        // first enemy falls.
        var drops = BattleUsableItemConfigMgr.Instance.FindDropGroupByChapGroup(CommonDrops, 0)!;
        drops.chap = FirstChapter;
        drops.lstItems.Find(drop => drop.idx == Feather)!.rate = 1;

        yield return Hold(Key.H);
        yield return Soon("the kick stuns", () => Has(victim, Stun) && Stands(Hero));
        yield return Picture("stun");
        yield return Hold(Key.J);
        yield return Soon("the footman is lifted", () => Hero.mGrab!.plGrabbing == victim);
        yield return Pause(0.4f);
        yield return Picture("carry");
        float life = victim.GetHP();
        yield return Hold(Key.J);
        yield return Soon("the throw hurts", () => victim.GetHP() < life);
        yield return Pause(0.15f);
        yield return Picture("throw");

        yield return Fight("somebody burns", () => Dummies.Exists(enemy => Has(enemy, Burn)));
        yield return Pause(0.4f);
        yield return Picture("burn");

        var lying = Battle.Cur!.mPickableUsableItemObjMgr!.lstItems;
        // The hero may walk over the feather while he fights, so one that is already in his bag
        // counts as well.
        yield return Fight(
            "an enemy drops a feather",
            () =>
                lying.Exists(item => item.mItem!.idx == Feather) || Battle.BattleUsableItemMgr!.GetItemNum(Feather) > 0
        );
        yield return Pause(0.5f);
        yield return Picture("drop");
        yield return new Step("the hero has walked to it", () => WalkTo(lying), 30, Quick: true);
        // WalkTo leaves the steering finger down when it reports success, so it is lifted here.
        Hand.LiftAll();
    }

    static bool HasItem => Battle.BattleUsableItemMgr!.GetAllItems().Count > 0;
    static PlayerObj? Footman => Dummies.Find(enemy => enemy.IsValidTarget() && Stands(enemy));

    /// <summary>
    /// Serves as the condition of a step and steers anew at each test. The bag is looked at first,
    /// because the list may be empty once the item is picked up. Only the ground plane counts: an
    /// item 3 to the right and 4 ahead gives the direction (0.6, 0.8).
    /// </summary>
    bool WalkTo(List<PickableUsableItemObj> lying)
    {
        if (HasItem)
            return true;

        Vector3 way = lying[0].GetPos() - Hero.GetPos();
        Steer(Vector2.Normalize(new(way.X, way.Z)));
        return false;
    }
}
