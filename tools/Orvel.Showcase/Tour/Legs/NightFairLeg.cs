/*
 * Plays the stage Night Fair from its opening story to the win and checks the stage's special
 * rules along the way. Play first makes three earlier stages count as passed, then runs the scenes
 * in the order in which the stage itself unfolds; each scene ends by waiting for the event that
 * the next one needs, such as the encounter's form or the ferry's departure. The scenes share the
 * running battle instead of fields, so fire, items and positions set in one scene carry over into
 * the next. Fights go through Beat, which keeps the hero alive while its condition is polled.
 */
using System.Numerics;
using Vorn;

namespace Orvel.Showcase;

/// <summary>
/// Night Fair from its story to its win: lent hero and ally, lantern thieves, the encounter and the ferry.
/// </summary>
sealed class NightFairLeg : Leg
{
    const int AxesLife = 2200;
    /// <summary>
    /// The fire at which the ultimate is ready: it is both set on the hero and used as the
    /// threshold in checks.
    /// </summary>
    const float FullFire = 100;
    const int Gourd = 2;
    const int Glaze = 3;
    const int Gong = 5;

    /// <summary>
    /// This and the next three look their object up at every use and throw if it is missing, so
    /// they may be used only once the stage, the story or the ferry is there.
    /// </summary>
    static PlayerBattleUsableItemMgr Items => Battle.BattleUsableItemMgr!;
    static UINPCDialog Story => Battle.UI!.mUINPCDlg!;
    static Node Ferry => Scenes.Find("ferry")!;
    /// <summary>
    /// Found by his class. That works because the stage gives the player Axe, so the player with
    /// the class Flint is the ally.
    /// </summary>
    static PlayerObj Ally =>
        Battle.Cur!.mPlayerManager!.lstPlayers.Find(player => player.RoleCls == Flint)!.mPlayerObj!;

    public override IEnumerable<object> Play()
    {
        yield return LogIn();
        yield return HavePassed(TileMarket, KilnYard, BeaconRoof);
        yield return EnterStage(NightFair);
        yield return Film();
        yield return Talk();
        yield return WestQuay();
        yield return Encounter();
        yield return Crossing();
        yield return EastQuay();
    }

    /// <summary>
    /// Asks with ?. instead of using Story, so that a dialog that does not exist yet means waiting,
    /// not an exception.
    /// </summary>
    static Step Line(string operation) =>
        Until($"the story is at {operation}", () => Battle.UI!.mUINPCDlg?.lineState.conf?.op == operation);

    /// <summary>Taps through a spoken line.</summary>
    IEnumerable<object> Hear()
    {
        // Notes the line at the start and taps until another one is current, so it works however
        // many taps a line takes.
        var line = Story.lineState.conf;
        while (Story.lineState.conf == line)
            yield return Tap("UINPCDialog/Touch");
    }

    IEnumerable<object> Film()
    {
        yield return Line("MidTextShow");
        // Hides the dialog and waits long enough for the story to move on if it wrongly could; the
        // tap on the bare picture then lets it continue.
        yield return Tap("UINPCDialog/Hide");
        yield return Pause(3);
        Check(Story.lineState.conf!.op == "MidTextShow", "the story waits while the player looks at the picture");
        yield return Tap("UINPCDialog/Bare");
        yield return Line("Text");
        yield return Pause(1.5f);
        yield return Picture("story");
        Check(GameAudioPlayer.GetCurrent()!.GetCurMusicName() == "fair", "the story has its music");
        yield return Hear();

        // A film is drawn picture by picture as it runs, so the window has to draw for a while before the screenshot.
        yield return Line("PlayVideo");
        // Fetched only after the story has reached the film's line; it is kept because the checks
        // before and after skipping look at the same film.
        PlayVideo film = Story.mPlayVideo!;
        yield return Until("the film runs", () => film.vpl is { IsPlaying: true });
        yield return Pause(3.4f);
        Window.Draws = true;
        yield return Pause(0.3f);
        yield return Picture("film");
        Check(film.aus!.IsPlaying, "the film is heard");
        yield return Tap("UINPCDialog/SkipFilm");
        Check(film.isEnded, "the film can be skipped");
    }

    IEnumerable<object> Talk()
    {
        yield return Line("SideFaceTalk");
        yield return Hear();
        yield return Line("RoleTexMove");
        Node axe = Story.uilstPlayerTex!.At(0)!.Node;
        yield return Pause(0.15f); // as long as the tap has waited already
        // Read once, so that the check and its message speak of the same moment although the
        // picture is still moving.
        float halfWay = axe.LocalPosition.X;
        Check(halfWay is > 800 and < 1100, $"after half his time Axe has come half his way, to {halfWay}");
        yield return Line("UserTalk");
        yield return Pause(1.5f);
        Check(Story.goCenter!.Active && Find("UINPCDialog/SideFace") != null, "two people look at a picture");
        yield return Picture("thieves");
        yield return Hear();
        yield return Line("UserTalk");
        yield return Pause(0.6f);
        yield return Picture("angry");
        // Two spoken lines are left, one call for each. After them the dialog has to close without
        // another tap.
        yield return Hear();
        yield return Hear();
        yield return Until("the story ends by itself", () => !Battle.UI!.IsNPCDialogActive());
    }

    /// <summary>Fights, but keeps the hero alive, since the leg is about the fair.</summary>
    Step Beat(string until, Func<bool> done) => Fight(until, () => KeepAlive() && done());

    IEnumerable<object> WestQuay()
    {
        Battle battle = Battle.Cur!;
        Check(
            Hero.mOwner.RoleCls == Axe && Hero.mAttr!.GetMaxHp() == AxesLife,
            "the stage lends Axe, with his own life"
        );
        // The hero on the field and the player's own choice are separate: the first is Axe here,
        // while CurRoleCls must still be Flint.
        Check(UserFunc.CurRoleCls == Flint, "the player has not changed his own hero for it");
        Check(Hero.mWeaponPerm.IsAlive(), "he has his weapon, whose acts he goes back to after a throw");
        Check(Ally.mWeaponPerm.IsAlive() && Ally.GetTeam() == Hero.GetTeam(), "the player's own hero is his ally");

        yield return Until("a thief comes", () => Nearest(battle, Hero) != null);
        // Taken right after the wait, with no step between, so the thief is still there. His place
        // is noted now because the check of the curve needs the start of the leap.
        PlayerObj thief = Nearest(battle, Hero)!;
        Vector3 start = thief.GetPos();
        // He starts above 3.5, so a height below 2.2 is met on his way down. Quick, since he is in
        // the air only briefly.
        yield return new Step("he is in the air", () => thief.GetPos().Y < 2.2f, 5, Quick: true);
        yield return Picture("leap");
        // The effect is a component on his node for as long as the leap lasts; its absence marks
        // the landing.
        yield return Until("he has landed", () => thief.Node.Get<PlayerBornEffect>() == null);
        Check(start.Y > 3.5f && thief.GetPos().Y < 0.5f && thief.GetPos().X < start.X - 2, "he came down in a curve");
        // Matches 2:50 to 2:59, so the check tolerates up to ten seconds of play but fails if the
        // clock has not started to run down.
        Check(TextOf("UIBattle/Goal").Contains("2:5"), "the time that is left runs down");
        // Sets the fire first full and then empty to see both states of the goal's text. The short
        // pauses let the screen catch up before it is read.
        Hero.SetSP(FullFire, 0);
        yield return Pause(0.2f);
        Check(!TextOf("UIBattle/Goal").Contains("/6"), "nothing promises an ultimate to a hero who has one");
        Hero.SetSP(0, 0);
        yield return Pause(0.2f);
        Check(TextOf("UIBattle/Goal").Contains("/6"), "the screen counts the enemies up to an ultimate");
        Check(TextOf("UIBattle/Allies").Contains(Me.mRole!.ClsName), "the ally's bar names the hero, not the player");

        // Waits without Beat, so that the hero does not fight meanwhile and the attack is the
        // ally's own doing.
        yield return Until("the ally attacks by himself", () => PlayerDef.IsAttackState(Ally.GetState()));
        yield return Beat("a lantern is set free", () => Scenes.Find("fair/lantern") != null);
        Node lantern = Scenes.Find("fair/lantern")!;
        // The rise is measured from where the lantern is found, so its starting height does not
        // matter.
        float height = lantern.Position.Y;
        yield return Until("the lantern sails up", () => lantern.Position.Y > height + 0.8f, 5);
        yield return Picture("lantern");
        yield return Beat("the quay is clear", () => Find("UIEncounter") != null);
    }

    IEnumerable<object> Encounter()
    {
        // Empties the fire, so that the later check can credit a full one to the choice.
        Hero.SetSP(0, 0);
        yield return Pause(0.5f);
        yield return Picture("encounter");
        Check(Battle.Cur!.bPauseAll, "the battle waits for the choice");
        Hero.SetPos(new(-6, 0, 0)); // in reach of fireworks, and off the ferry, which would sail with him
        Items.RemoveAll(); // what he has picked up would take the glaze's place under key 2
        Items.AddItemByIdx(Gourd, 1);
        Items.AddItemByIdx(Glaze, 1);
        // Lies 8 units from the hero, who stands at -6, so he does not stand on it. It is still
        // there when the ferry leaves, and Crossing checks that he got it all the same.
        Battle.Cur.mPickableUsableItemObjMgr!.SpawnItem(Gong, 1, new(-14, 0, 0));
        yield return Hold(Key.D2);
        yield return Until("the fight goes on", () => Battle.Cur is { bPauseAll: false }, 5);
        yield return Pause(0.1f);
        // Key 2 is both the second choice and the slot of the glaze, the second item added.
        // Pressed again just after the choice, it must not reach the item: the count below would
        // drop from 1 to 0.
        yield return Hold(Key.D2);
        yield return Gone("UIEncounter");
        yield return Pause(0.5f);
        Check(Items.GetItemNum(Glaze) >= 1, "who presses the choice's number twice uses no item");
        Check(Hero.mAttr!.GetSP(0) >= FullFire, "the choice has filled the hero's fire");
        Check(GameContext.mClient!.mChapterRun.mEncounterMgr.HistoryCount == 1, "the run remembers the encounter");

        yield return Until("the ally comes to the hero", () => Vector3.Distance(Ally.GetPos(), Hero.GetPos()) < 3);
        // Older fireworks have to be gone first, else the wait after the slam would be met by one
        // of them.
        yield return Until("the sky is dark", () => Scenes.Find("fair/firework") == null);
        yield return Pause(1);
        Hero.SetSP(FullFire, 0); // a key that was pressed before the encounter may have spent it
        yield return Hold(Key.O);
        yield return Until("the slam sets off fireworks", () => Scenes.Find("fair/firework") != null, 10);
        yield return Pause(0.75f);
        yield return Picture("fireworks");
    }

    IEnumerable<object> Crossing()
    {
        // Noted before the wait, as any step to the right of this place counts as casting off.
        float moored = Ferry.Position.X;
        yield return Beat("the ferry casts off", () => Ferry.Position.X > moored);
        Check(Items.GetItemNum(Gong) > 0, "the hero has taken along what lay on the quay");
        yield return Carried();
        Check(MathF.Abs(Ally.GetPos().X - Ferry.Position.X) < 4, "the ally is aboard");

        yield return Picture("ferry");
        // Back opens the pause here, and the button Go closes it. In between the ferry's place
        // must stay exactly the same, hence the comparison without tolerance.
        yield return Back();
        float paused = Ferry.Position.X;
        yield return Pause(0.5f);
        Check(Ferry.Position.X == paused, "the ferry waits in a pause");
        yield return Tap("UIPause/Go");

        // The minor objective turns inactive when it is reached. If there is none, the pattern
        // does not match and the fight goes on.
        yield return Beat("six are smashed", () => Battle_PVE.Cur!.mMinorObjMgr.At(0) is { active: false });
        Check(Hero.mAttr!.GetSP(0) >= FullFire, "the ultimate is ready");
        yield return Pause(0.4f);
        Check(!TextOf("UIBattle/Goal").Contains("/6"), "the count is gone");
        yield return Picture("counted");
    }

    /// <summary>
    /// Waits until the ferry has carried the hero a stretch of the way, on the same spot of the deck.
    /// </summary>
    static Step Carried()
    {
        // These two outlive each poll because the condition captures them. A new call starts with
        // fresh ones.
        Vector3 onDeck = default;
        float from = 0;
        return new(
            "the hero goes with the ferry",
            () =>
            {
                // A hero who shifts on the deck by more than 0.03 starts the stretch anew. If it
                // began at 10 and he shifts when the ferry is at 10.1, the ferry now has to pass
                // 10.25 instead of 10.15.
                if (Vector3.Distance(Hero.GetPos() - Ferry.Position, onDeck) > 0.03f)
                {
                    onDeck = Hero.GetPos() - Ferry.Position;
                    from = Ferry.Position.X;
                }
                return Ferry.Position.X > from + 0.15f;
            },
            10,
            Quick: true
        );
    }

    /// <summary>
    /// Whether the player has struck three blows from behind. Until then, turns the nearest enemy to look the same way
    /// as the hero.
    /// </summary>
    static bool HasHitFromBehind()
    {
        // Asked first, so that no enemy is turned any more once three blows have counted.
        if (Battle.Cur!.mBattleUserSelf.mStatistics.nHitFromBackCount >= 3)
            return true;

        // Runs at every poll, because enemies turn back to the hero. One who faces the same way as
        // the hero in front of him shows him his back. Without an enemy nothing happens.
        Nearest(Battle.Cur, Hero)?.SetFaceForce(Hero.GetFace());
        return false;
    }

    IEnumerable<object> EastQuay()
    {
        Battle battle = Battle.Cur!;
        yield return Beat("the last wave is there", () => battle.GetNPCListByGroup(3).Count >= 3);
        yield return Picture("east-quay");
        yield return Beat("three blows have come from behind", HasHitFromBehind);
        // Waited for separately from the end, so that the next check can see the moment when the
        // clock has stopped but the stage has not ended.
        yield return Beat("the clock stops", () => battle.bStopBattleTime);
        Check(!HasEnded, "it stops with the last enemy, so that the time cannot run out before the win");
        yield return Beat("the stage ends", () => HasEnded);
        // The stage can also end by a defeat, so the end alone does not prove the win.
        Check(!HasFallen, "the stage is won");
        Check(Battle_PVE.Cur!.mMinorObjMgr.At(0) is { active: false }, "the minor objective is reached");
        yield return Shown("UIResult");
        yield return Pause(1.5f);
        // The third star rests on the three blows that HasHitFromBehind waited for. The pause
        // before it gives the result time to show its stars.
        Check(HasStar(3), "the star for blows from behind is earned");
        yield return Picture("win");
        // The screen may show the win before the server has recorded it, so the leg ends only when
        // the stage counts as passed.
        yield return Until("the server counts the stage as passed", () => SceneUtils.CheckScenePassed(NightFair));
    }
}
