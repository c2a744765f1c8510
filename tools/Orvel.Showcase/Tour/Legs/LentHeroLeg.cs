/*
 * Plays Night Fair twice. The first visit follows the lent hero's name through the card, the
 * line-up, the story and the battle screen; the second skips the story and has the hero, the ally
 * and the hero on Auto each throw an enemy, then goes on to the revive and the fallen ally.
 * MeetsDizzy chooses the victim, and Throws and LeftAloneWith read it, so MeetsDizzy must run
 * before each throw.
 */
using System.Numerics;
using Vorn;

namespace Orvel.Showcase;

/// <summary>
/// Tests the hero whom Night Fair lends. The game names him, even if the player leads Axe. He has no weapon item, but
/// keeps his own acts after a throw. The ally throws enemies, too, and so does the hero on Auto. After a revive, the
/// HUD shows nothing of the lost try.
/// </summary>
sealed class LentHeroLeg : MovesLeg
{
    /// <summary>
    /// The encounter's number, used both for the history of the run and for the script that opens
    /// its window.
    /// </summary>
    const int Soup = 801;

    /// <summary>
    /// Null while no story is open or no line is set, which the waits read as "no story".
    /// </summary>
    static NPCDialogChainScriptLine? Line => Battle.UI!.mUINPCDlg?.lineState.conf;

    /// <summary>
    /// The enemy of the current throw, replaced by each call of MeetsDizzy.
    /// </summary>
    PlayerObj? victim;

    public override IEnumerable<object> Play()
    {
        yield return LogIn();
        yield return HavePassed(TileMarket, KilnYard, BeaconRoof);
        yield return ChooseHero(2);
        yield return LendsKite();
        yield return Back();
        yield return Tap("UIPause/Leave");
        yield return LobbyStands();

        yield return ChooseHero(0);
        yield return EnterStage(NightFair);
        yield return SkipStory();
        yield return MeetsDizzy(Hero);
        // Held across the whole throw, so that he goes on attacking until he has lifted the enemy;
        // it is released only when the throw is over.
        Hand.Hold(Key.J);
        yield return Throws("he", Hero);
        Hand.Release(Key.J);
        Check(Hero.cls == Hero.mOwner.RoleCls, "he has his own acts again");

        // The hero is left out because the list of allies may hold him as well.
        PlayerObj ally = Battle.Cur!.GetAllAllys().lstPlayers.Find(ally => ally != Hero)!;
        yield return MeetsDizzy(ally);
        yield return Throws("the ally", ally);

        yield return MeetsDizzy(Hero);
        yield return Hold(Key.J);
        // Comes after the key, so that the hand opens the attack and Auto goes on with it. It is
        // switched off again before the revive.
        Battle.UI!.SetAutoBattleEnable(true);
        yield return Throws("the hero on Auto", Hero);
        Battle.UI.SetAutoBattleEnable(false);
        yield return Revive();
    }

    /// <summary>Sets the scene: the enemy nearest to this character stands dizzy before him.</summary>
    IEnumerable<object> MeetsDizzy(PlayerObj who)
    {
        // Looks again until there is a nearest enemy and it stands; the pattern is false for null,
        // so an empty field just means more waiting.
        yield return Until(
            "an enemy stands",
            () => KeepAlive() && Nearest(Battle.Cur!, who) is { } enemy && Stands(enemy)
        );
        // Breaks off whatever he is doing, so that he is ready when the enemy is put before him.
        who.SetAction(ActIds.Stand, ActOverride.Always);
        victim = Nearest(Battle.Cur!, who)!;
        // An enemy worn down by the fight could die before it is thrown.
        victim.SetHPToMax();
        victim.SetPos(who.GetPos() + Vector3.UnitX);
        victim.mUstateMgr!.AddUstate(Stun, 9, 1, 1, null, null);
    }

    /// <summary>
    /// The character lifts the dizzy enemy, and throws it within two seconds. After five, his arms would tire and put
    /// it down.
    /// </summary>
    IEnumerable<object> Throws(string name, PlayerObj who)
    {
        // LeftAloneWith runs at each look, so others who walk back are moved away again before
        // they can disturb the lift.
        yield return Soon($"{name} lifts the dizzy enemy", () => LeftAloneWith(who) && who.mGrab!.IsGrabing());
        // Only the sign is kept, so a small turn is allowed: 0.9 and 0.4 both give 1, while -0.3
        // gives -1 and fails the check.
        float side = MathF.Sign(who.GetFaceVector().X);
        yield return new Step($"{name} lets go", () => !who.mGrab!.IsGrabing(), 2, Quick: true);
        // Checked as soon as the grip ends. An enemy merely put down would not be flying.
        Check(victim!.GetState() == (int)ePlayerState.hurtfly, $"{name} has thrown it");
        Check(MathF.Sign(who.GetFaceVector().X) == side, $"{name} has not turned away from where it stood");
    }

    IEnumerable<object> Revive()
    {
        var encounters = GameContext.mClient!.mChapterRun.mEncounterMgr;
        // Puts an entry into the history first; otherwise a count of zero after the revive would
        // prove nothing.
        encounters.RecordTriggerHistory(Soup);
        Battle.Cur!.InstantKill(Hero);
        yield return Tap("UIResult/Revive");
        yield return Running(NightFair);
        Check(encounters.HistoryCount == 0, "the encounter of the lost try can come again");
        yield return Picture("revived");
        // These three must come before the wait for "0/6", since they describe the moment when the
        // fight has not begun.
        Check(!TextOf("UIBattle/Goal").Contains("/6"), "nothing is counted before the fight begins");
        Check(Find("UIBattle/Allies/Health") == null, "nor has the ally a bar");
        Check(Find("UIBattle/Flags/Sign") == null, "the sign of the last blow is gone");
        yield return Until("the counts begin anew", () => TextOf("UIBattle/Goal") is var goal && goal.Contains("0/6"));
        Check(TextOf("UIBattle/Goal").Contains("03:00"), "all the time is left");

        // Low life gives the healing choice something to do, while full fire leaves the other
        // choice nothing to give.
        Hero.SetHP(1);
        Hero.SetSP(FullFire, 0);
        ScriptMgr.Instance.ScriptDoString($"Battle.UI.mLuaClass:ShowUIEncounter({Soup})", out _);
        yield return Shown("UIEncounter/Second");
        Check(TextOf("UIEncounter/Second").Contains("已经就绪"), "a choice tells that it would give nothing");
        Check(!TextOf("UIEncounter/First").Contains("已经满了"), "the other one would heal him");
        yield return Pause(0.5f);
        yield return Picture("nothing");
        yield return Hold(Key.D1);
        yield return Gone("UIEncounter");
        yield return Fallen();
    }

    /// <summary>An ally who has fallen is left behind in silence, and nobody offers soup to a fallen hero.</summary>
    IEnumerable<object> Fallen()
    {
        PlayerObj ally = Battle.Cur!.GetAllAllys().lstPlayers.Find(ally => ally != Hero)!;
        Battle.Cur.InstantKill(ally);
        yield return Pause(2);
        // Taken after two seconds, when the body has come to rest, because the later comparison is
        // exact and the slightest drift would fail it.
        Vector3 place = ally.GetPos();
        ScriptMgr.Instance.ScriptDoString("NightFair.CastOff()", out _);
        yield return Pause(0.3f);
        yield return Picture("fallen");
        Check(ally.GetPos() == place, "the fallen ally is not put aboard");
        Check(!TextOf("UIBattle/Allies").Contains("开船"), "nor does he say a word");

        // The encounter is asked for only after his death, and half a second is left for a window
        // to appear.
        Battle.Cur.InstantKill(Hero);
        ScriptMgr.Instance.ScriptDoString($"Battle.UI.mLuaClass:ShowUIEncounter({Soup})", out _);
        yield return Pause(0.5f);
        Check(Find("UIEncounter") == null, "nobody offers soup to a hero who has fallen");
    }

    IEnumerable<object> LendsKite()
    {
        const string told = "今晚你是小鸢";
        yield return OpenStage(NightFair);
        Check(TextOf("UIStageInfo/LineupText") == told, "the card says whom the player will steer");
        yield return Gone("UIHudMsg/Gains/Icon");
        yield return Picture("card");
        yield return Tap("UIStageInfo/Lineup");
        // Both are needed: the first place must hold Kite's card, and the strength must be the one
        // for tonight.
        yield return Until(
            "the line-up that the card opens shows her, and her strength for tonight",
            () =>
                Widget<UIRoleBtn>("UILineup/Places/Place:000", card => card.nClass == Kite) != null
                && TextOf("UILineup/Attrs").Contains("1800")
        );
        yield return Pause(0.4f);
        yield return WideAndNarrow("lineup");
        yield return Tap("UILineup/Close");
        yield return Tap("UIStageInfo/Enter");
        yield return Running(NightFair);

        yield return Until("a story begins", () => Line != null);
        // Taps on until the line that names the leader, or until the story ends, as null does not
        // match the pattern. A line without a script call does match and is tapped away. Films
        // have a button of their own.
        while (Line is { scriptcall: not "NameLeader" } line)
            yield return Tap(line.op == "PlayVideo" ? "UINPCDialog/SkipFilm" : "UINPCDialog/Touch");
        yield return Pause(2);
        // The name goes through the translation, so the check fits the language in which the story
        // is shown.
        Check(TextOf("UINPCDialog/Texts").Contains(DirectTranslationMgr.Find("小鸢")), "the story names her too");
        yield return Picture("story");
        yield return Tap("UINPCDialog/Skip");

        yield return Until("the screen says it again", () => TextOf("UIBattle").Contains(told));
        yield return Pause(0.5f);
        yield return Picture("told");
        Check(Hero.mOwner.RoleCls == Kite, "it is Kite");
    }

    /// <summary>
    /// Sets the scene: everybody else is far from this character and his victim. Always returns true.
    /// </summary>
    bool LeftAloneWith(PlayerObj who)
    {
        // Puts the others at one spot 12 units along X, at the character's own height and depth:
        // if he is at X 3, they stand at X 15. Players without a body are passed over.
        foreach (Player player in Battle.Cur!.mPlayerManager!.lstPlayers)
            if (player.mPlayerObj is { } other && other != who && other != victim)
                other.SetPos(who.GetPos() with { X = who.GetPos().X + 12 });
        // Lets the call stand before && in a wait, where it serves only for its effect.
        return true;
    }
}
