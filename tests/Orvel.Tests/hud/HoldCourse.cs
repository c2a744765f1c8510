/*
 * Drives a real fight through chosen moves and keeps a small model beside it, to find moments when
 * the fight runs though it is held, or stands still though nobody holds it. Take performs a move,
 * which changes both the fight and the model, and then plays a frame. PlayFrame advances the
 * fight, applies the model's timed events that have come due and, away from any change, compares
 * the two. The first difference lands in Fault with the moves so far, and no frames are played
 * after that. Finish releases everything and checks that the hero can attack.
 */
namespace Orvel.Tests;

/// <summary>
/// Plays a fight move by move: most moves begin or end a pause or a hold. A model notes who holds the fight, and what
/// the fight does is compared with it.
/// </summary>
sealed class HoldCourse : HudStage
{
    /// <param name="Kind">An index of <see cref="kinds"/>, <see cref="Begin"/> or <see cref="Finish"/>.</param>
    /// <param name="Way">Chooses between the variants; below <see cref="Ways"/>.</param>
    public readonly record struct Move(int Kind, int Way);

    /// <summary>A move after which the battle may wait for a story: it starts when the story ends.</summary>
    public const int Begin = -1;

    /// <summary>A move that ends all pauses and holds. The fight has to run after it.</summary>
    public const int Finish = -2;
    /// <summary>
    /// Has to equal the length of the kinds array, which the constructor asserts.
    /// </summary>
    public const int Kinds = 12;
    public const int Ways = 12;
    const int Boss = 12;
    /// <summary>
    /// Seconds per frame. Half of it serves as the tolerance wherever added-up times are compared.
    /// </summary>
    const float Delta = 0.05f;
    /// <summary>
    /// Seconds for which the fight stays held after a story that ended by itself or was closed by a
    /// script.
    /// </summary>
    const float StoryAftermath = 0.5f;
    const float WarningTime = 7;
    /// <summary>
    /// Both curtain times are also written into the downloaded cutscene, so the model and the fight
    /// follow the same numbers.
    /// </summary>
    const float CurtainIn = 0.2f;
    const float CurtainOut = 0.3f;

    /// <summary>
    /// Seconds: two frames. This close to a change the model may be early or late, so nothing is compared.
    /// </summary>
    const float Blur = 0.11f;

    /// <summary>A dialog that is playing, and the pause and hold that scripts had set before it.</summary>
    sealed class Story(object? pause, object? hold)
    {
        /// <summary>
        /// Compared by reference later: a different object means that a script has set or ended the
        /// pause since the story opened.
        /// </summary>
        public readonly object? PauseBefore = pause;
        public readonly object? HoldBefore = hold;
    }

    /// <summary>A form that pauses the fight while it can be seen, as forms of scripts do.</summary>
    sealed class Menu : UIForm
    {
        /// <summary>
        /// Must be set before the form is shown, because _OnShow uses it.
        /// </summary>
        public HoldCourse Course = null!;

        public override void _OnShow(FunctionParamSet? fps) => Course.SetPause(true);

        public override void _OnHide() => Course.SetPause(false);
    }

    /// <summary>
    /// What moved on during one frame. A pause stops all three; a hold stops the clock and the
    /// brains but not the characters; a defeat stops the clock alone.
    /// </summary>
    readonly record struct Progress(bool Clock, bool Characters, bool Brains);

    readonly Action<int>[] kinds;
    readonly Node controls;
    readonly List<string> taken = [];

    // The model.
    readonly HashSet<object> pausing = [];
    /// <summary>
    /// Holds are kept per owner, so the fight may go on only when the last owner has let go. The
    /// same is true of the pauses above.
    /// </summary>
    readonly HashSet<object> holding = [];
    /// <summary>
    /// Changes that the model expects later, with the absolute time of each on the scale of now.
    /// </summary>
    readonly List<(float At, Action Happen)> due = [];
    readonly object curtain = new();
    readonly object warning = new();
    /// <summary>
    /// Null when no script pauses. Each pause gets a new object, so that LetGo can tell an old one
    /// from one set during a story.
    /// </summary>
    object? scriptPause;
    object? scriptHold;
    Story? story;
    Menu? menu;
    BLLTrigger? entrance;
    bool isStarted = true;
    bool isLost;
    float now;
    float lastMove;
    /// <summary>
    /// Starts far enough below zero that the first frames do not count as near an event.
    /// </summary>
    float lastEvent = -1;

    /// <summary>The first thing that went wrong, and the moves up to it; null if nothing has.</summary>
    public string? Fault { get; private set; }

    public HoldCourse()
    {
        kinds =
        [
            TimePasses,
            PauseByScript,
            HoldByScript,
            OpenOrCloseStory,
            OpenOrCloseStory,
            ShowOrHideWarning,
            BeginOrEndEntrance,
            OpenOrCloseMenu,
            GoToNextStage,
            LoseStage,
            SwitchScreenOff,
            StartByScript,
        ];
        Assert.Equal(Kinds, kinds.Length);
        GameContext.mEngineFramework!.Active = true; // it draws the curtain
        SupplyDialog();
        SupplyBossWarning();
        UiStage.Download(
            "/ui/uicutscene.bytes",
            (
                "Slow.node.json",
                $$"""{ "rect": {}, "components": [ { "type": "UICutSceneEff", "ant": "@", "fUICutSceneEnterTime": {{CurtainIn}}, "fUICutSceneExitTime": {{CurtainOut}} }, { "type": "Animator" } ] }"""
            )
        );
        new Node("curtain").Add<UICutScene>();
        // The model knows no story that runs out, so this line has to outlast the whole course.
        var line = new NPCDialogChainScriptLine { op = "Wait", tm = 999 };
        NPCDialogConf.Instance.mapDCS[5] = new() { idx = 5, lstNode = { line } };
        UiStage.LuaClass("Thinker");
        controls = Part<Image>().Node;
        screen.lstFormToggleWidgets.Add(controls);
        screen.lstHideUIOnBattleEnd.Add(controls);
        screen.mUISkill = Authored<UIBattleSkill>(panel =>
            panel.btnAttack = UiStage.Make<UIBattleSkillBtn>("Attack", panel.Node)
        );
        BringCast();
        Pass(0.5f);
    }

    PlayerObj Self => fight.GetSelfPlayer()!;
    bool IsPaused => scriptPause != null || pausing.Count > 0;
    bool IsHeld => scriptHold != null || holding.Count > 0;
    bool IsChangingStage => holding.Contains(curtain);

    /// <summary>Whether something other than a move changes the fight in these frames.</summary>
    bool IsNearEvent => now - lastEvent < Blur || due.Exists(one => one.At - now < Blur);

    /// <summary>
    /// Needed again after a stage change, when the old hero is gone. The boss must carry the serial
    /// Boss, by which PlayFrame finds it.
    /// </summary>
    void BringCast()
    {
        var hero = Steered((ePlayerSkillChain.attack, [new() { act_id = 200 }]));
        hero.mInput = new PlayerInput_Self(hero);
        screen.OnSelfPlayerSet();
        var boss = Enemy(11, 100, new(9, 0, 9));
        var npc = (NPC)boss.mOwner;
        npc.mParentMode = fight;
        npc.mSceneNPCConf = new() { serial = Boss };
        boss.StartAI("s/Thinker");
    }

    public void Take(Move move)
    {
        // Lets a coming or recent event settle first, so that the order of move and event is never
        // in doubt.
        while (Fault == null && IsNearEvent)
            PlayFrame();
        lastMove = now;
        if (move.Kind == Finish)
            LetAllGo();
        else if (move.Kind == Begin)
            WaitForStory(move.Way);
        else
            kinds[move.Kind](move.Way);
        Pass(Delta);
    }

    /// <summary>
    /// Acts on odd ways only. The battle then stays unstarted until a story closes, a script starts
    /// it or the next stage opens.
    /// </summary>
    void WaitForStory(int way)
    {
        if (way % 2 == 0 || isLost || IsChangingStage)
            return;

        taken.Add("the battle has not started");
        fight.mState = (int)Battle.State.not_start;
        isStarted = false;
    }

    void TimePasses(int way)
    {
        // Way 0 outlasts a whole boss warning; the others take 0.1 to 1.1 seconds.
        taken.Add("time passes");
        Pass(way == 0 ? WarningTime + 1 : way * 0.1f);
    }

    void PauseByScript(int way)
    {
        SetPause(scriptPause == null || way > 8); // some pause twice
        taken.Add(scriptPause == null ? "a script ends the pause" : "a script pauses");
    }

    void HoldByScript(int way)
    {
        scriptHold = scriptHold == null || way > 8 ? new() : null;
        taken.Add(scriptHold == null ? "a script ends the hold" : "a script holds");
        fight.SetHoldLogicForPlayers(scriptHold != null);
    }

    /// <summary>
    /// Changes the fight and the model together. Pauses by scripts do not add up: after two calls
    /// with true, a single false ends the pause. Menus share this one pause with scripts.
    /// </summary>
    void SetPause(bool on)
    {
        scriptPause = on ? new() : null;
        fight.SetPauseAll(on);
    }

    void OpenOrCloseStory(int way)
    {
        if (story != null)
        {
            CloseStory(way % 4);
            return;
        }
        int pause = way % 2;
        taken.Add($"a story opens with Pause={pause}");
        // Notes the script's pause and hold as they are before the dialog opens. A story always
        // holds the fight, but pauses it only on odd ways: way 7 gives Pause=1.
        story = new(scriptPause, scriptHold);
        holding.Add(story);
        if (pause == 1)
            pausing.Add(story);
        if (screen.InvokeUINPCDlg(5, $"Always=1i;Pause={pause}i") == null)
            Fail("There is no story");
    }

    void CloseStory(int way)
    {
        var closed = story!;
        // Cleared at once, so another story can open while this one still holds the fight. Its
        // hold is released later, through the closed object.
        story = null;
        switch (way)
        {
            case 0:
                taken.Add("the story ends");
                screen.mUINPCDlg!.OnClose();
                break;
            case 1:
                taken.Add("a script ends the story");
                screen.CloseNPCDialog();
                break;
            case 2:
                taken.Add("all forms close");
                // The menu is among the forms that close here, so the model has to forget it too.
                menu = null;
                screen.HideAllForms();
                break;
            default:
                taken.Add("the story is destroyed");
                Engine.Destroy(screen.mUINPCDlg!.Node);
                break;
        }
        bool isItsOwnEnd = way < 2;
        After(isItsOwnEnd ? StoryAftermath : Delta, () => LetGo(closed));
    }

    void LetGo(Story closed)
    {
        pausing.Remove(closed);
        holding.Remove(closed);
        // A story that ends starts a waiting battle, except behind the curtain, where the new
        // stage starts by itself.
        if (isStarted || IsChangingStage)
            return;

        isStarted = true;
        // Starting drops the pause that was there before the story. If a script paused again
        // meanwhile, the objects differ and the new pause stays. The hold below follows the same
        // rule.
        if (scriptPause == closed.PauseBefore)
            scriptPause = null;
        if (scriptHold == closed.HoldBefore)
            scriptHold = null;
    }

    void ShowOrHideWarning(int way)
    {
        // Done even if no warning is held: an end left over from a warning that was cut short
        // would otherwise end the next one too early. Delegates to the same method of the same
        // object are equal, so the comparison finds it.
        due.RemoveAll(one => one.Happen == EndWarning);
        // Ways 8 and above show the warning again while it runs, and its time starts anew.
        if (holding.Contains(warning) && way < 8)
        {
            taken.Add("the boss warning is switched off");
            screen.mUIBossWarn!.Node.Active = false;
            EndWarning();
            return;
        }
        taken.Add("a boss warning");
        screen.ShowBossDetailUI("idx=281i");
        holding.Add(warning);
        After(WarningTime, EndWarning);
    }

    void EndWarning() => holding.Remove(warning);

    void BeginOrEndEntrance(int way)
    {
        if (entrance != null)
        {
            EndEntrance(way % 5);
            return;
        }
        taken.Add("a boss comes in");
        var stage = fight.mGameScene!;
        if (!stage.mBC.IsAlive())
            new Node("logic", stage.mModelRoot!.Node).Add<BLLContainer>().InitFresh();
        entrance = new Node("entrance", stage.mBC!.Node).Add<BLLTrigger>();
        entrance.eTriggerType = eBLLTriggerType.none;
        var instruction = new BLLInstruction
        {
            eType = eBLLInstructionType.ui_bossbornact,
            arParams = [$"{Boss}", "", "", "999000"],
        };
        entrance.Node.Add<BLLInstructionComp>().lstInstruction = [instruction];
        entrance._ForceExecute();
        // The trigger itself is the owner of the hold. No end is scheduled, so it lasts until a
        // move ends the entrance or a new stage is built.
        holding.Add(entrance);
    }

    void EndEntrance(int way)
    {
        var ended = entrance!;
        entrance = null;
        // Each of the five ways must release the fight at once, so nothing is scheduled.
        holding.Remove(ended);
        const int listen = (int)eBLLTriggerStatus.listen;
        switch (way)
        {
            case 0:
                taken.Add("the entrance is switched off");
                ended.Node.Active = false;
                break;
            case 1:
                taken.Add("the entrance is disabled");
                ended.DisableTrigger(true);
                break;
            case 2:
                taken.Add("the entrance has to listen again");
                fight.mGameScene!.mBC!.TriggerChangeStatus("entrance", listen);
                break;
            case 3:
                taken.Add("a script changes the status of the entrance");
                ended.ChangeStatus(listen);
                break;
            default:
                taken.Add("the entrance is destroyed");
                Engine.Destroy(ended.Node);
                break;
        }
        // Frees the name for the next entrance, because TriggerChangeStatus looks up by name. It
        // has to come after the switch, where one case still needs the old name.
        ended.Node.Name = "ended";
    }

    /// <summary>
    /// The pause is not noted here. It follows from the menu's own _OnShow and _OnHide, which call
    /// SetPause.
    /// </summary>
    void OpenOrCloseMenu(int way)
    {
        if (menu == null)
        {
            taken.Add("a menu opens");
            menu = new Node("menu", screen.trAnchorFormModal).Add<Menu>();
            menu.Course = this;
            screen.ShowForm(menu, 1, null);
            return;
        }
        var closed = menu;
        menu = null;
        taken.Add(way < 8 ? "the menu closes" : "the menu is destroyed");
        if (way < 8)
            screen.HideForm(closed);
        else
            Engine.Destroy(closed.Node);
    }

    void GoToNextStage(int way)
    {
        if (IsChangingStage)
            return;

        taken.Add("the next stage");
        fight.CutSceneAndEnterNewScene(fight.SceneIdx == 7 ? 8 : 7, "Slow");
        // The curtain holds the fight from now until it is open, 0.5 seconds in all; the stage is
        // exchanged after 0.2.
        holding.Add(curtain);
        After(CurtainIn, BuildStage);
        After(CurtainIn + CurtainOut, OpenCurtain);
    }

    /// <summary>
    /// Forgets everything that belonged to the old stage. The curtain is still held, so LetGo
    /// removes the story's pause and hold without starting the battle.
    /// </summary>
    void BuildStage()
    {
        isStarted = isLost = false;
        scriptPause = scriptHold = menu = null;
        if (entrance != null)
            holding.Remove(entrance);
        entrance = null;
        if (story != null)
            LetGo(story);
        story = null;
        EndWarning();
    }

    void OpenCurtain()
    {
        holding.Remove(curtain);
        isStarted = true;
        isLost = false;
    }

    void LoseStage(int way)
    {
        // Only a running battle can be lost. The defeat lasts until the next stage is built.
        if (!isStarted || isLost)
            return;

        taken.Add("a defeat");
        isLost = true;
        Self.SetHP(0);
        fight.SetLevelFail();
        screen.HideUIOnBattleEnd();
    }

    /// <summary>Scripts and captures switch the screen off for a while, but not during a story.</summary>
    void SwitchScreenOff(int way)
    {
        if (story != null)
            return;

        taken.Add("the screen goes off for a while");
        screen.Node.Active = false;
        // Switching the screen off cuts the boss warning short, and with it the hold.
        EndWarning();
        Pass(way * 0.1f);
        screen.Node.Active = true;
        // Coming back is a second change, so the time without comparison starts again.
        lastMove = now;
    }

    void StartByScript(int way)
    {
        if (isLost || IsChangingStage)
            return;

        taken.Add("a script starts the battle");
        // Only what scripts have set is dropped. Stories, warnings, entrances and menus that are
        // open stay so, and the first three keep their holds.
        scriptPause = scriptHold = null;
        isStarted = true;
        fight.BattleStart();
    }

    void LetAllGo()
    {
        taken.Add("all let go");
        if (menu != null)
            OpenOrCloseMenu(0);
        if (story != null)
            CloseStory(0);
        if (holding.Contains(warning))
            ShowOrHideWarning(0);
        if (entrance != null)
            EndEntrance(0);
        SetPause(false);
        scriptHold = null;
        fight.SetHoldLogicForPlayers(false);
        // Longer than the aftermath of a story and than a curtain already under way, so all events
        // due have happened before the state is checked.
        Pass(1);
        if (!isStarted || isLost)
        {
            // A battle that is lost or was never started cannot run again by letting go, so a new
            // stage is needed before the attack.
            GoToNextStage(0);
            Pass(1);
        }
        if (Fault != null)
            return;

        var attack = screen.mUISkill!.btnAttack!;
        // Presses the real button for three frames. This shows that input reaches the hero, which
        // the model cannot tell.
        attack.bCurPressed = true;
        Pass(3 * Delta);
        attack.bCurPressed = false;
        if (!PlayerDef.IsAttackState(Self.GetState()))
            Fail("The hero does not attack");
    }

    void After(float seconds, Action happen) => due.Add((now + seconds, happen));

    void Pass(float seconds)
    {
        // Half a frame less guards against rounding: 0.1 seconds give two frames, and 0 gives
        // none.
        float end = now + seconds - Delta / 2;
        while (now < end && Fault == null)
            PlayFrame();
    }

    void PlayFrame()
    {
        var boss = fight.GetNPCBySerial(Boss)!;
        // Set anew before each frame, so any value below 99 afterwards proves that the hero's time
        // has moved on.
        Self.SetCountDown(1, 99);
        float clock = fight.mBattleTimeEllaps;
        float thought = boss.mAI!.fTimeEllaps;
        Frames(1, Delta);
        now += Delta;
        // Runs backwards because entries are removed on the way.
        for (int i = due.Count - 1; i >= 0; i--)
        {
            var (at, happen) = due[i];
            // An event up to half a frame ahead belongs to this frame, so rounding cannot delay it
            // to the next.
            if (at > now + Delta / 2)
                continue;

            due.RemoveAt(i);
            happen();
            lastEvent = now;
        }

        // A frame that finds no living hero only brings a new cast. Otherwise at least 0.11
        // seconds must have passed since the last move, so the single frame after a move is not
        // compared yet.
        if (!fight.GetSelfPlayer().IsAlive())
            BringCast();
        else if (!IsNearEvent && now - lastMove >= Blur)
            Compare(
                new(fight.mBattleTimeEllaps > clock, Self.GetCountDown(1) < 99, boss.mAI.fTimeEllaps > thought),
                new(!IsPaused && !IsHeld && !isLost, !IsPaused, !IsPaused && !IsHeld)
            );
    }

    void Compare(Progress seen, Progress expected)
    {
        if (seen != expected)
            Fail($"{seen} instead of {expected}");
        // Defeat comes before the question whether the battle has started, since a lost battle is
        // over in either case.
        var state =
            isLost ? Battle.State.end
            : isStarted ? Battle.State.run
            : Battle.State.not_start;
        if (fight.mState != (int)state)
            Fail($"The battle is in state {(Battle.State)fight.mState} instead of {state}");
        // With the screen off nothing can be seen, so the checks below would mean nothing.
        // Progress and state are still compared above.
        if (!screen.Node.Active)
            return;

        // A story and a menu can cover each other, so each is checked only while the other is
        // absent.
        if (story != null && menu == null && !screen.IsNPCDialogActive())
            Fail("The story cannot be seen");
        if (story == null && menu is { eStatus: not UIForm.Shown })
            Fail("The menu cannot be seen");
        if (story == null && menu == null && !isLost && !IsChangingStage && !controls.IsLive)
            Fail("The main controls cannot be seen");
        if (!holding.Contains(warning) && !screen.mUISkill!.IsLive)
            Fail("The skills cannot be seen");
    }

    /// <summary>
    /// Keeps the first fault, since later ones may be mere consequences. The text is built only
    /// when it is kept.
    /// </summary>
    void Fail(string what) => Fault ??= $"{what}: {string.Join(", ", taken)}";
}
