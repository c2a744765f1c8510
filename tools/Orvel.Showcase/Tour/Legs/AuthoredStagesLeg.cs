/*
 * Plays four parts in a fixed order, each taking the game as the one before left it. WithoutFiles
 * starts and ends in the lobby, LedByRules enters TileMarket and ends in a running KilnYard, and
 * the last two go on in that battle. The leg brings about its cases by editing shared rows of
 * SceneConfMgr, setting event rules, running instructions through Do and muting the server. An
 * edited row is put back before a later step needs its real value.
 */
using Vorn;
using static Orvel.ClientDef;

namespace Orvel.Showcase;

/// <summary>
/// Stages as another game may have them: one that is led by event rules, others that end in ways of their own, and one
/// whose files are missing.
/// </summary>
sealed class AuthoredStagesLeg : GoodsLeg
{
    const int TooLate = 7001;
    const int AllSold = 7002;
    const int Riddle = 802;

    /// <summary>
    /// The refusals and the tip to move on are compared or sent as Chinese texts, so the checks
    /// depend on this language.
    /// </summary>
    public override string Language => Orvel.Desktop.Game.Chinese;

    /// <summary>
    /// Looked up at each use, as the leg passes from one stage to another and a kept battle could
    /// be an old one.
    /// </summary>
    static Battle Battle => Orvel.Battle.Cur!;

    public override IEnumerable<object> Play()
    {
        yield return LogIn();
        yield return WithoutFiles();
        yield return LedByRules();
        yield return LedByTriggers();
        yield return NotCountedYet();
    }

    IEnumerable<object> WithoutFiles()
    {
        ExpectInLog("nowhere");
        var row = SceneConfMgr.Instance.GetSceneConf(TileMarket)!;
        string model = row.Model;
        row.Model = "nowhere";
        yield return OpenStage(TileMarket);
        // Tapped by hand because EnterStage would wait for a running battle, which never comes
        // here.
        yield return Tap("UIStageInfo/Enter");
        yield return Until("the town is left", () => Lobby.Cur == null);
        yield return Reads("UIHudMsg/Notify", "这一关打不开，已经回到城里");
        yield return Picture("no-files");
        yield return LobbyStands();
        row.Model = model;
    }

    IEnumerable<object> LedByRules()
    {
        const string comes = "Battle.Cur:SpawnSceneNPCInstance(101, 1, Vector3.new(-4, 0, 0), 270, nil)";
        // The first rule acts through its script alone, the other two through their action alone.
        // The leg raises TooLate and AllSold itself.
        SceneEventConf.Instance.SetConfig([
            Rule(SceneEvent.EVENT_SCENE_START, SceneEvent.EVENT_NONE, comes),
            Rule((SceneEvent)TooLate, SceneEvent.EVENT_LEVEL_FAIL_CALC),
            Rule((SceneEvent)AllSold, SceneEvent.EVENT_LEVEL_PASS_CALC),
        ]);
        yield return EnterStage(TileMarket);
        yield return AnEnemyComes();
        Battle.InvokeSceneEvent(TooLate, 0);
        yield return Shown("UIResult/Lose");
        yield return Pause(0.5f);
        yield return Picture("lost-by-a-rule");

        yield return Tap("UIResult/Revive");
        yield return Running(TileMarket);
        yield return AnEnemyComes();
        // Loss and win are raised with no wait between them. Locked then needs the button to the
        // next stage, so the win has to count.
        Battle.InvokeSceneEvent(TooLate, 0);
        Battle.InvokeSceneEvent(AllSold, 0);
        yield return Locked();
        yield return Running(KilnYard);
        yield return AnEnemyComes();
    }

    static SceneEventConfItem Rule(SceneEvent when, SceneEvent then, string script = "") =>
        new()
        {
            scene = TileMarket,
            event_type = (int)when,
            action_type = (int)then,
            script = script,
        };

    static Step AnEnemyComes() => new("an enemy comes", () => Nearest(Battle, Hero) != null, 10);

    /// <summary>The button that leads on to the next stage has the same conditions as the map.</summary>
    IEnumerable<object> Locked()
    {
        var row = SceneConfMgr.Instance.GetSceneConf(KilnYard)!;
        int level = row.Lvl;
        // The 10 has to match the level named in the refusal below. With the old level back, the
        // second tap gets through.
        row.Lvl = 10;
        yield return Tap("UIResult/Next");
        yield return Refused("10 级才能进");
        yield return Picture("locked");
        row.Lvl = level;
        yield return Tap("UIResult/Next");
    }

    IEnumerable<object> LedByTriggers()
    {
        yield return Tips();
        Do(eBLLInstructionType.scene_show_encounter, $"{Riddle}");
        yield return Tap("UIEncounter/First");
        yield return Gone("UIEncounter");
        Check(!Battle.bPauseAll, "more time is of no use here, and the battle goes on");

        Do(eBLLInstructionType.result_lose);
        yield return Shown("UIResult/Lose");
    }

    /// <summary>Each tip stays for as long as the stage says. A small one waits for the one before it.</summary>
    IEnumerable<object> Tips()
    {
        Do(eBLLInstructionType.ui_scenetip, "4000", "4 s");
        Do(eBLLInstructionType.ui_fasttip, "4000", "4 s");
        Do(eBLLInstructionType.ui_fasttip, "1000", "1 s");
        // At 3.2 s both 4 s tips must still be up, with the small 1 s tip waiting. That one comes
        // at about 4 s and is over 1.1 s later, by which time the 1 s banner has ended too.
        yield return Pause(3.2f);
        Check(Shows("UIBattle/Wave") && TextOf("UIHudMsg/Notify") == "4 s", "long tips stay");
        Do(eBLLInstructionType.ui_scenetip, "1000", "1 s");
        yield return Until("short ones come after them", () => TextOf("UIHudMsg/Notify") == "1 s");
        yield return Pause(1.1f);
        Check(!Shows("UIBattle/Wave") && !Shows("UIHudMsg/Notify"), "and are soon gone");
        HUDInfo.ShowErrorMsg("?");
        yield return Pause(2);
        Check(Shows("UIHudMsg/Notify"), "other lines stay as long as ever");
        yield return Pause(1.1f);

        Do(eBLLInstructionType.ui_fasttip, "4000", "往前走");
        yield return Pause(0.3f);
        Do(eBLLInstructionType.ui_fasttip, "1000", "later");
        yield return Pause(0.3f);
        Check(TextOf("UIHudMsg/Notify") == "later", "the tip to move on makes way for the next one at once");
        Do(eBLLInstructionType.ui_story, "1");
        yield return Pause(1);
        Check(!Shows("UIHudMsg/Notify"), "no tip lies over a scene");
        Do(eBLLInstructionType.ui_story, "0");
        yield return Pause(0.3f);
        // The tip was sent for 1 s, but 0.3 + 1 + 0.3 = 1.6 s have passed since. It can only show
        // here if the scene did not use up its time.
        Check(Shows("UIHudMsg/Notify"), "but it is read after it");
    }

    /// <summary>
    /// Goes by the alpha, not by mere presence. A part that is missing or has no CanvasGroup counts
    /// as not shown.
    /// </summary>
    static bool Shows(string sign) => Find(sign)?.Get<CanvasGroup>() is { Alpha: > 0 };

    /// <summary>The win brings the level that the next stage needs, but a slow server has not said so yet.</summary>
    IEnumerable<object> NotCountedYet()
    {
        // Has to come before the win, or the answer could bring the new level. It is not lifted
        // here, so this part belongs last.
        Server.Faults.Set("mute");
        Do(eBLLInstructionType.ui_scenetip, "4000", "窑王召来援兵");
        Do(eBLLInstructionType.ui_fasttip, "4000", "往前走");
        yield return Pause(0.3f);
        Battle.TriggerLevelPass();
        yield return Pause(0.5f);
        Check(Shows("UIBattle/Clear"), "the win is announced");
        // Only 0.8 s of their 4 s are over, so it is the win that must have cleared them.
        Check(!Shows("UIBattle/Wave") && !Shows("UIHudMsg/Notify"), "with no banner or tip over it");
        yield return Picture("won");
        yield return Tap("UIResult/Next");
        yield return Shown("UISelBuf/Advised");
        // Proves that the case was met: the stage let the player in while his known level was
        // still too low, unlike in Locked.
        Check(UserFunc.CurUserLvl < SceneConfMgr.Instance.GetSceneConf(BeaconRoof)!.Lvl, "the level is still to come");
    }

    static void Do(eBLLInstructionType kind, params string[] parameters)
    {
        // Runs one instruction the way a stage's own trigger would. The list must be filled before
        // the forced call, which sets it off at once.
        var trigger = new Node("trial", Battle.mGameScene!.mBC!.Node).Add<BLLTrigger>();
        trigger.eTriggerType = eBLLTriggerType.none;
        trigger.Node.Add<BLLInstructionComp>().lstInstruction = [new() { eType = kind, arParams = parameters }];
        trigger._ForceExecute();
    }
}
