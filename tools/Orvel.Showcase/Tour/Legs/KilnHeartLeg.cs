/*
 * Fights through Kiln Heart with two heroes and checks what passes between the one who plays and
 * the one on the bench. Play runs the switches, the close-up, the duel and the boss in one battle,
 * then enters the stage again for what needs a fresh one. Hero and Benched trade meaning with each
 * switch, so methods keep a hero in a local when they need him afterwards. Spared and KeepAlive
 * stand inside the wait conditions because they act on the battle at each poll.
 */
using System.Numerics;
using Vorn;

namespace Orvel.Showcase;

/// <summary>Kiln Heart to its win: two heroes who take turns, the rival, and whichever boss was drawn.</summary>
sealed class KilnHeartLeg : Leg
{
    const int RivalSerial = 506;
    const int KiteTalent = 502;
    const int FirstPunch = 200;
    const int Burn = 320;
    const int Shield = 324;
    const int Haste = 322;

    /// <summary>The frame at which the last blow of Kite's ultimate lands.</summary>
    const int LastBlow = 58;

    /// <summary>
    /// Looked up anew at each use: whoever of the team is not played now. Single throws unless
    /// exactly one other hero is there.
    /// </summary>
    static PlayerObj Benched => Battle.Cur!.mBattleUserSelf.lstPlayerObj.Single(hero => hero != Hero);
    static float CoolDownOnBench => Benched.mBattleSkills!.ChainCD((int)ePlayerSkillChain.combo3);
    /// <summary>
    /// Null as long as the rival is not in the battle, which Duel relies on while it waits.
    /// </summary>
    static PlayerObj? Rival => Battle.Cur!.GetNPCBySerial(RivalSerial);

    public override IEnumerable<object> Play()
    {
        yield return LogIn();
        yield return HavePassed(TileMarket, KilnYard);
        yield return EnterStage(KilnHeart);
        Check(Battle.Cur!.GetPlayerMajorSelfCount() == 2, "two heroes have come");
        // Must run before the first Switch, since Kite's entrance there is what the changed
        // trigger has to catch.
        EnterWithHaste();
        // The shield is given and at once taken from the first hero, as if it had broken. When he
        // comes back later, the check sees that his return has not renewed it.
        Battle.BattleItemMgr!.AddPersistUstate(Shield, 0.1f, 1, null);
        Hero.mUstateMgr!.Remove(Shield);
        // The first key starts combo3 and the second switches away, so the hero goes to the bench
        // with a cooldown still running. CoolDownOnBench reads that one.
        yield return Switch("the key", Hold(Key.I, 0.1f).Concat(Hold(Key.K)));
        Check(Hero.mUstateMgr!.UstateExist(Haste), "Kite's talent has heard of her entrance");
        yield return Picture("second-hero");
        Check(Benched.mUstateMgr!.AddUstate(Burn, 1, 1, 1, null, null) == null, "nobody catches fire on the bench");
        // No switch happens between the two readings, so both belong to the same hero.
        float rest = CoolDownOnBench;
        yield return MaySwitch();
        Check(CoolDownOnBench < rest, "skills cool down there");

        yield return CloseUp();
        yield return Together("the hero on the bench");
        // One gain makes 20 for the hero who fights, and the other must show the same 20 when he
        // returns. The second gain brings him to 40, so what he missed is neither lost nor counted
        // twice.
        Gain(FierceFire);
        Check(IsStronger(20), "who fights has what is gained");
        yield return Switch("the button", Tap("UIBattle/Switch"));
        Check(IsStronger(20), "who comes back has it, too");
        Check(!Hero.mUstateMgr!.UstateExist(Shield), "but no new shield for the one that broke");
        Gain(FierceFire);
        Check(IsStronger(40), "and what is gained from now on");
        yield return Lead();
        yield return Duel();
        yield return Boss();

        yield return Tap("UIResult/Back");
        yield return LobbyStands();
        // A second battle is needed because the statistics of the first already hold an assist,
        // and FallOnBench demands a count of 0.
        yield return EnterStage(KilnHeart);
        yield return FallOnBench();
        // Comes last because it rewrites the table of bosses, which the fights before it still
        // use.
        WakeRival();
    }

    /// <summary>Sets the scene: Kite's talent is triggered by her entrance, not by her dodge.</summary>
    static void EnterWithHaste() =>
        ItemTriggerConf.Instance.GetConfByItemAndLevel(KiteTalent, (int)Entity.AttrType.AttrTalent, 1)!.ttype = (int)
            ClientDef.ItemBattleTriggerType.TRIGGER_PLAYER_FOCUS_IN;

    /// <summary>A zone that waits for the whole team opens when the hero who is played comes in.</summary>
    static Step Together(string other)
    {
        Vector3 place = Hero.GetPos() + new Vector3(3, 0, 0);
        // The zone is made before the hero is moved onto it, 3 further along X. The one on the
        // bench is out of sight and is not moved, so a zone that triggers has counted him in.
        var zone = Battle.Cur!.CreateSceneZone(place, Vector3.One, "Ally", 0, 0, null)!;
        Hero.SetPos(place);
        return new(
            $"the zone has the whole team, {other} included",
            () => Spared() && zone.bIsTriggering,
            3,
            Quick: true
        );
    }

    /// <summary>Nobody else comes into the close-up of an ultimate, and the next hero only after its last blow.</summary>
    IEnumerable<object> CloseUp()
    {
        PlayerObj leader = Hero;
        Node stage = Battle.Cur!.mGameScene!.mModelRoot!.Node;
        // With the switch ready beforehand, the refusal below can be put down to the close-up and
        // not to a cooldown.
        yield return MaySwitch();
        leader.SetSP(100, 0);
        yield return Hold(Key.O);
        yield return new Step("the backdrop covers the stage", () => stage.Hidden, 5, Quick: true);
        // Both keys are pressed while the backdrop hides the stage. Neither may act at once, but
        // the switch is remembered and happens later without another press.
        yield return Hold(Key.K);
        yield return Hold(Key.L);
        Check(Hero == leader, "the other hero waits for the end of the close-up");
        Check(Battle.Cur.mBattleUserSelf.mStatistics.nSummonCount == 0, "so does the one who assists");
        float frame = 0;
        yield return new Step(
            "the other hero comes by himself",
            () =>
            {
                // The frame is noted as long as the leader is still played, so it ends as the last
                // one seen before the switch. Frame 60 would pass the check below, 58 would not.
                if (Hero == leader)
                    frame = leader.GetTimeLine()!.fCurFrame;
                return Hero != leader;
            },
            5,
            Quick: true
        );
        Check(frame > LastBlow, $"he has let the leader strike her last blow, at frame {frame}");
        yield return Pause(0.1f);
        // He was taken off in the middle of combo3 by the first Switch in Play. That he can attack
        // at once shows that the skill did not resume.
        Check(
            Hero.mBattleSkills!.CanUseChain((int)ePlayerSkillChain.attack),
            "he does not go on with the skill that he left for her"
        );
        // Brings the leader back, so that the next switch in Play returns the hero whose shield
        // broke.
        yield return Switch("the key", Hold(Key.K));
    }

    IEnumerable<object> Lead()
    {
        yield return MaySwitch();
        PlayerObj led = Hero;
        string walk = "BattleUtils.PlayerAIMove(Battle.Cur:GetSelfPlayer(), FunctionParamSet.new('x=-2;z=0'));";
        ScriptMgr.Instance.ScriptDoString(walk + walk, out _);
        // The switch was ready before the script began to lead him, so it is the leading that must
        // hold the key back.
        yield return Hold(Key.K);
        Check(Hero == led, "whom a stage leads stays");
        // An empty AI name means that nothing leads him any more.
        yield return Until("he is there", () => Spared() && led.GetAIName() == "", 8);
    }

    static Step MaySwitch() =>
        new(
            "the other hero may step in",
            () => Spared() && Find("UIBattle/Switch/CD")!.Get<Image>()!.Amount == 0,
            20,
            Quick: true
        );

    /// <summary>
    /// The input is handed over as a sequence and played after MaySwitch, not when the caller
    /// builds it.
    /// </summary>
    static IEnumerable<object> Switch(string by, IEnumerable<object> input)
    {
        yield return MaySwitch();
        yield return Pause(0.5f);
        // Both heroes are noted before the input, because afterwards Hero and Benched mean the
        // opposite ones.
        PlayerObj leaving = Hero;
        PlayerObj coming = Benched;
        yield return input;
        Check(Hero == coming && coming.IsValidTarget(), $"{by} has brought the other hero");
        Check(Vector3.Distance(coming.GetPos(), leaving.GetPos()) < 1, "he stands where the first one stood");
        Check(!leaving.IsValidTarget() && !leaving.GetVisualRoot().Active, "the first one is out of sight and reach");
        Check(coming.mTechBall!.IsLive && !leaving.mTechBall!.IsLive, "only one crane flies");
        Check(HasCraneBehind, "it flies behind him, not inside him");
    }

    /// <summary>Sets the scene: the enemies keep away, since a hero who is hurt cannot leave.</summary>
    static bool Spared()
    {
        // Keeps each enemy at least 7 to the right of the hero along X. With the hero at 3, an
        // enemy at 5 goes to 10, and one at 12 stays. Enemies walk back, so one call is not enough
        // and the waits repeat it.
        foreach (PlayerObj enemy in Battle.Cur!.GetAllEnemys().lstPlayers)
            enemy.SetPos(enemy.GetPos() with { X = MathF.Max(enemy.GetPos().X, Hero.GetPos().X + 7) });
        return true;
    }

    IEnumerable<object> Duel()
    {
        // While there is no rival, the pattern is false and does not throw, so the wait goes on
        // until it is there with this kind of brain.
        yield return Fight("the rival comes", () => KeepAlive() && Rival?.mAI is PlayerAIBrain_PVP);
        PlayerObj rival = Rival!;
        Check(rival is NPCPObj, "the rival has a hero's body");
        float life = Hero.GetHP();
        // Does without KeepAlive, since it waits for the hero's life to fall below the value just
        // read.
        yield return new Step(
            "it strikes with a hero's skills",
            () => Hero.GetHP() < life && rival.mBattleSkills!.mLastSkill != null,
            20,
            Quick: true
        );
        yield return Picture("rival");
        yield return Punch(rival);
        // This single assist is also what the star in Boss is checked for.
        yield return Hold(Key.L);
        Check(
            Battle.Cur!.mBattleUserSelf.mStatistics.nSummonCount == 1,
            "with nobody at home, the benched hero assists"
        );
        // Its life reaches zero first and the body goes later, hence two waits.
        yield return Fight("the rival is beaten", () => KeepAlive() && rival.IsHPZero);
        yield return new Step("it has burst", () => !rival.IsAlive(), 10, Quick: true);
    }

    /// <summary>The rival draws back before it punches: the blow comes no sooner than those of other enemies.</summary>
    static IEnumerable<object> Punch(PlayerObj rival)
    {
        float began = 0;
        float now = 0;
        yield return new Step(
            "it punches",
            () =>
            {
                now = Battle.Cur!.mFightTimeEllaps;
                // While the rival does anything else, began moves along with the clock, so it ends
                // as the last moment before the punch. An interrupted punch starts the measure
                // again. If the punch begins at 30.00 and its attack box appears at 30.30, the
                // warning is 0.30 s and passes; 30.20 would fail.
                if (rival.GetAction() != FirstPunch)
                    began = now;
                return KeepAlive() && now > began && rival.GetTimeLine()!.GetAttackBox_Simple() != null;
            },
            60,
            Quick: true
        );
        Check(now - began > 0.27f, $"the blow can be seen coming, not only for {now - began:F2} s");
    }

    IEnumerable<object> Boss()
    {
        Battle battle = Battle.Cur!;
        yield return Fight("the boss wakes", () => KeepAlive() && battle.GetBoss() != null);
        PlayerObj boss = battle.GetBoss()!;
        yield return Fight("the boss is hurt", () => KeepAlive() && boss.GetHPR() < 0.9f);
        yield return Picture("boss");

        PlayerObj second = Benched;
        // One point of life is left, so that an enemy's blow fells him. The step that follows
        // leaves out KeepAlive, or he might not fall.
        Hero.SetHP(1);
        yield return new Step("the second hero steps in for the fallen one", () => Hero == second, 40, Quick: true);
        // Passes if the button is missing and also if it is there but not active.
        Check(Find("UIBattle/Switch") is not { Active: true }, "nobody is left to switch to");
        yield return Pause(1);
        yield return Picture("steps-in");
        yield return Together("the fallen one");
        yield return Fight("the stage ends", () => KeepAlive() && HasEnded);
        yield return Until("the server counts the stage as passed", () => SceneUtils.CheckScenePassed(KilnHeart));
        yield return Shown("UIResult");
        yield return Pause(2);
        Check(HasStar(2), "the assist has earned its star");
        Check(Find("UIResult/ChapterEnd") == null, "the keeper does not wait to hear of it: the story comes first");
        yield return Picture("win");
    }

    /// <summary>The hero on the bench falls, as if a burn had killed him there.</summary>
    IEnumerable<object> FallOnBench()
    {
        // The button must be seen first, or its absence after the fall would prove nothing.
        yield return Shown("UIBattle/Assist");
        Battle.Cur!.InstantKill(Benched);
        yield return Pause(0.5f);
        Check(Find("UIBattle/Assist") == null, "who has fallen on the bench does not assist");
        yield return Hold(Key.L);
        Check(Battle.Cur.mBattleUserSelf.mStatistics.nSummonCount == 0, "nor does the key call him");
    }

    /// <summary>Makes the rival the boss, as another game's table may do.</summary>
    static void WakeRival()
    {
        // All entries of the first list get the rival's serial, so whichever is drawn, the script
        // wakes him.
        PVEBossConfigMgr.Instance.lstSceneBossRand[0].lst.ForEach(boss => boss.sBoss = $"{RivalSerial}");
        ScriptMgr.Instance.ScriptDoString("KilnHeart.WakeBoss()", out _);
        Check(TextOf("UIBattle").Contains("瓷燧醒了"), "a boss with a hero's body awakens by his name, too");
    }
}
