/*
 * Plays the first stage from the opening doors to the collected rewards. The waves set the order:
 * the first is killed outright to free the crate, the guard who brings the poker comes after it,
 * and the hamper is left until the second wave is gone. Fight and Strike steps poll a condition
 * while they press keys, and some of those conditions also act on the battle. Objects are fetched
 * before they break or are collected, since they may have left the battle's lists by the time they
 * are checked.
 */
using System.Numerics;
using Vorn;

namespace Orvel.Showcase;

/// <summary>
/// 1-1, Tile Market: a crate and a hamper break and drop things; the guard's poker falls, is picked up and thrown.
/// </summary>
sealed class TileMarketLeg : Leg
{
    /// <summary>
    /// The same number as PokerActs, but unrelated: this one finds a character in the stage, the
    /// other is compared with the hero's cls.
    /// </summary>
    const int GuardSerial = 104;
    const int HamperSerial = 142;
    const int PokerActs = 104;
    const int Clay = 40001;

    /// <summary>
    /// Looked up at each use, so it follows the battle under way. It is null until a stage has been
    /// entered.
    /// </summary>
    static Battle Battle => Orvel.Battle.Cur!;

    public override IEnumerable<object> Play()
    {
        yield return LogIn();
        yield return EnterStage(TileMarket);
        Check(Find("UIBattleCutScene1") != null, "doors open on the battle");
        yield return Gone("UIBattleCutScene1");
        // The second press comes 0.1 seconds after the first, while the story is still ending, and
        // the second of waiting gives that ending time to lift the pause by mistake.
        yield return PauseAsStoryEnds();
        yield return Pause(1.8f);
        yield return Picture("first-wave");
        yield return new Step("the first wave is gone", FirstWaveFalls, Quick: true);
        yield return Crate();
        yield return Poker();
        yield return Fight("the stage ends", () => KeepAlive() && HasEnded);
        Check(!HasFallen, "the stage is won");
        yield return Rewards();
    }

    /// <summary>One press of the back key skips the story, and the next opens the menu.</summary>
    IEnumerable<object> PauseAsStoryEnds()
    {
        yield return Shown("UINPCDialog/Skip");
        Hand.Press(Key.Escape);
        yield return Pause(0.1f);
        Hand.Press(Key.Escape);
        yield return Shown("UIPause");
        yield return Pause(1);
        Check(Battle.bPauseAll, "the end of the story leaves the battle paused behind the menu");
        yield return Back();
        Check(!Battle.bPauseAll && !Battle.mHoldBattleLogic, "the battle goes on with the menu gone");
    }

    /// <summary>
    /// Sets the scene: kills the first wave, as a fight could break the first crate. The leg needs that one, since the
    /// others stand where the second wave comes.
    /// </summary>
    static bool FirstWaveFalls()
    {
        PlayerList wave = Battle.GetNPCListByGroup(1);
        // Runs from the end, so that a kill which takes an entry out of the list does not shift
        // those still to come. The step calls this again until the group counts as cleared, hence
        // the test for the ones already dead.
        for (int i = wave.Count - 1; i >= 0; i--)
            if (!wave.At(i)!.IsHPZero)
                Battle.InstantKill(wave.At(i)!);
        return Battle.mStatistics!.nClearedGroupCount == 1;
    }

    IEnumerable<object> Rewards()
    {
        List<ItemDropObj> drops = Battle.mItemDropMgr.lstDrops;
        yield return Until("the stage's clay drops", () => drops.Exists(drop => drop.nItemIdx == Clay), 5);
        // The drop is kept in a variable, because its end is seen on the object itself and not by
        // searching the list again.
        ItemDropObj clay = drops.Find(drop => drop.nItemIdx == Clay)!;
        yield return Pause(0.4f);
        yield return Picture("rewards-drop");
        yield return Until("it is collected", () => !clay.IsLive, 5);
        Check(Vector3.Distance(clay.Node.Position, Hero.GetPos()) < 2, "it has flown to the hero");
        string icon = ItemBaseConf.Instance.Find(Clay)!.Icon;
        yield return Until(
            "its icon rises in the panel",
            () =>
                Widget<Image>(
                    "UIBattle/Drops",
                    image => image.IsLive && icon.EndsWith($"/{image.Sprite?.Name}", StringComparison.Ordinal)
                ) != null,
            3
        );
        yield return Pause(0.1f);
        yield return Picture("rewards-rise");
    }

    IEnumerable<object> Crate()
    {
        SceneObj crate = Battle.GetSceneObjWithTag("crate")!;
        // Taken before the first blow, so that the comparison at the end covers both the split and
        // the break.
        int kills = Battle.mStatistics!.nEnemyDieCount;
        yield return StandBefore(crate);
        yield return Strike("the crate splits", () => crate.mCurStateConf!.id == 2);
        Check(crate.mModel!.GetChild("body/split")!.Active, "the crate shows its split body");
        yield return Pause(0.4f);
        yield return Picture("crate-split");

        int coins = Coins();
        yield return Strike("the crate breaks", () => crate.IsHPZero);
        Check(Coins() > coins, "coins come out of the crate");
        yield return Pause(0.25f);
        yield return Picture("crate-broken");
        Check(!Battle.lstSceneObj.Contains(crate), "the crate has left the scene");
        Check(Battle.mStatistics.nEnemyDieCount == kills, "a crate counts as no enemy");
    }

    /// <summary>
    /// Counts the live drops of all kinds in the scene, so callers compare two counts instead of
    /// relying on one.
    /// </summary>
    static int Coins()
    {
        var drops = new List<ItemDropObj>();
        Scenes.All(drops);
        return drops.Count(drop => drop.IsLive);
    }

    IEnumerable<object> Poker()
    {
        // Without fire the hero cannot use his ultimate, which could break the hamper before the
        // poker is thrown at it. SecondWaveFalls empties it again at each poll, as fighting fills
        // it.
        Hero.SetSP(0, 0);
        yield return Fight("the guard comes", () => Battle.GetNPCBySerial(GuardSerial) != null);
        PlayerObj guard = Battle.GetNPCBySerial(GuardSerial)!;
        WeaponObj poker = guard.mWeaponDropable!;
        // The visible part of the weapon hangs on the bone of whoever holds it, so its parent
        // tells whether guard or hero has it.
        Node rod = poker.mModel!.arRebind[0].Node;
        Check(rod.Parent == guard.mModel!.FindBone("HandR"), "the guard has the poker in his hand");
        yield return Pause(1.4f);
        yield return Picture("guard");
        yield return Fight("the second wave is gone", SecondWaveFalls);
        yield return Pause(1.2f);

        yield return PickUp(poker);
        Check(Hero.cls == PokerActs && rod.Parent == Hero.mModel!.FindBone("HandR"), "the hero holds the poker");
        yield return Picture("poker-held");
        yield return ThrowAtHamper(poker);

        // A skill also throws the poker, and still plays as the hero's own.
        yield return Pause(1.2f);
        yield return PickUp(poker);
        yield return Hold(Key.H, 0.15f);
        Check(poker.GetAction() == WeaponDef.STATE_THROW, "a skill throws the poker");
        Check(Hero.mStateMgr!.sCurAnmName.StartsWith("105", StringComparison.Ordinal), "the skill goes on");
    }

    /// <summary>
    /// Whether the second wave is gone. Until then, the hero gets no fire for his ultimate, which would break the
    /// hamper.
    /// </summary>
    static bool SecondWaveFalls()
    {
        Hero.SetSP(0, 0);
        return KeepAlive() && Battle.mStatistics!.nClearedGroupCount == 2;
    }

    /// <summary>
    /// The hero may have taken the poker during the fight already, and then the walk is left out.
    /// No key is needed, as coming near is enough.
    /// </summary>
    IEnumerable<object> PickUp(WeaponObj poker)
    {
        if (Hero.mWeaponDropable != poker)
            yield return WalkTo(poker.GetPos().X, poker.GetPos().Z, 0.8f);
        yield return Until("the poker is picked up", () => Hero.mWeaponDropable == poker, 3);
    }

    IEnumerable<object> ThrowAtHamper(WeaponObj poker)
    {
        SceneObj hamper = Battle.GetSceneObjBySerial(HamperSerial)!;
        Vector3 at = hamper.GetPos();
        // Two walks, the second one short and towards the hamper, so that he ends up facing it.
        // From 5.5 away the blows themselves do not reach, which leaves the hamper to the flying
        // poker.
        yield return WalkTo(at.X - 7, at.Z, 0.15f);
        yield return WalkTo(at.X - 5.5f, at.Z, 0.15f);
        yield return Strike("the third blow throws the poker", () => Hero.mWeaponDropable == null);
        Check(Hero.cls != PokerActs && !hamper.IsHPZero, "the hero has his own acts again, and the hamper is whole");
        yield return Pause(0.1f);
        yield return Picture("poker-flies");
        yield return Until("the poker breaks the hamper", () => hamper.IsHPZero, 2);
        Check(
            Battle.mPickableUsableItemObjMgr!.lstItems.Exists(tea => Vector3.Distance(tea.GetPos(), at) < 0.5f),
            "tea lies where the hamper stood"
        );
        yield return Until("the poker lands", () => poker.GetAction() == WeaponDef.STATE_IDLE, 2);
        yield return Pause(0.8f);
        Check(MathF.Abs(poker.GetPos().Y - Hero.GetPos().Y) < 0.1f, "it lies on the ground");
        yield return Picture("tea");
    }

    /// <summary>
    /// Comes up from the left in two walks, first to 2.6 and then to 1.2 before the thing, so that
    /// the last steps turn the hero towards it.
    /// </summary>
    IEnumerable<object> StandBefore(PlayerObj thing)
    {
        Vector3 at = thing.GetPos();
        yield return WalkTo(at.X - 2.6f, at.Z);
        yield return WalkTo(at.X - 1.2f, at.Z);
    }

    /// <summary>Taps the attack key, on the spot.</summary>
    Step Strike(string until, Func<bool> done)
    {
        int beat = 0;
        return new(
            until,
            () =>
            {
                // Tested before the key, so that no further blow falls once the goal is reached.
                if (done())
                    return true;
                // The counter moves only at polls where an attack is possible, so the key is
                // pressed at the 1st, 11th and 21st of these. Every call of Strike has a counter
                // of its own.
                if (IsReady(ePlayerSkillChain.attack) && beat++ % 10 == 0)
                    Hand.Press(Key.J);
                return false;
            },
            10,
            Quick: true
        );
    }
}
