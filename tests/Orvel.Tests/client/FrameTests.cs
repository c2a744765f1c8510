/*
 * Runs a whole client on tiny scenes, bundles and scripts, and checks which scene, mode and script
 * calls follow. The constructor writes the content, defines the scenes and loads Start;
 * StartClient then steps to the login and loads the scripts, so tests that drive Lua begin with
 * it. Stage and BrokenLobby are modes that fail at a chosen point. Steps moves the client on frame
 * by frame, the Lua hook OnFrame lets a test act inside a frame, and Log reads and empties what
 * the scripts noted.
 */
using System.Runtime.CompilerServices;

namespace Orvel.Tests;

/// <summary>The client from its first scene to the lobby, through a stage, and back to the login.</summary>
public class FrameTests : ContentState
{
    /// <summary>
    /// The functions made by note write their name to the log, so the order of the calls can be
    /// compared as text. CreateGameMode notes the request and keeps the parameter in started, but
    /// makes no mode, so a test that asks for one stays in its old mode. OnFrame is not set here; a
    /// test assigns it to run code within Game.Update.
    /// </summary>
    const string Scripts = """
        log = {}
        local function note(name) return function(...) log[#log + 1] = name end end
        Game = {Start = note('start'), Update = function() frames = (frames or 0) + 1 if OnFrame then OnFrame() end end}
        ClientLua = {OnApplicationPause = function(on) log[#log + 1] = 'pause ' .. tostring(on) end, ClearCurrentRoleData = note('clear'),
          CreateGameMode = function(gsp) log[#log + 1] = 'create ' .. gsp.lSceneId started = gsp end}
        SysPush = {AppQuit = note('quit')}
        LoadLevelLua = {OnScenePreloadDone = function(name, mode) log[#log + 1] = 'loaded ' .. name end}
        MemoryGuardLua = {GCAtChangeScene = note('gc'), OnLowMemoryCallback = note('low')}
        LobbyLua = {new = function(lobby) log[#log + 1] = 'lobby' return setmetatable({mt = LobbyLua}, {__index = LobbyLua}) end}
        for _, name in ipairs{'SceneCompletePreProc', 'CreateUILobby', 'SceneCompletePostProc', 'OnModeExit', 'OnPlayerBuild'} do LobbyLua[name] = note(name) end
        """;

    /// <summary>A stage that goes through the loading scene.</summary>
    sealed class Stage(GameModeStartParam gsp) : GameMode(gsp)
    {
        sealed class StageScene(GameModeStartParam? gsp) : GameScene(gsp)
        {
            /// <summary>
            /// No scene is defined under the name "nowhere", so loading it must fail, while PVE is
            /// one of those from the constructor.
            /// </summary>
            public override string GetVornSceneName() => mOwner is Stage { Fault: "scene" } ? "nowhere" : "PVE";
        }

        /// <summary>
        /// Counts the questions of the loading scene. Tests wait for the third one to be sure that
        /// loading is under way and is held up by Ready alone.
        /// </summary>
        public int Asked;
        public bool Ready;

        /// <summary>
        /// The member that throws, or "scene" if the stage's scene does not exist; empty if nothing is wrong.
        /// </summary>
        public string Fault = "";

        /// <summary>
        /// The compiler fills in the name of the calling override, so Fault can be set with nameof
        /// and needs no list of cases here. A call from a helper method would pass that helper's
        /// name instead.
        /// </summary>
        void MayFail([CallerMemberName] string member = "")
        {
            if (Fault == member)
                throw new InvalidOperationException("broken");
        }

        public override void ConstructScene() => mGameScene = new StageScene(mStartParam) { mOwner = this };

        /// <summary>
        /// The fault comes before the base call here and in OnSceneComplete, so a failing stage
        /// does none of the normal work of that step.
        /// </summary>
        public override void OnUpdate()
        {
            MayFail();
            base.OnUpdate();
        }

        public override void OnModeExit(GameMode? newMode) => MayFail();

        public override void OnPreLoadScene() => MayFail();

        public override void OnSceneComplete()
        {
            MayFail();
            base.OnSceneComplete();
        }

        public override PreloadResList GetPreloadRes()
        {
            MayFail();
            var list = new PreloadResList();
            GameModePreload.ScenePreload(list, SceneIdx);
            return list;
        }

        public override bool LoadLevelCompleteCheck()
        {
            // Counted before the possible fault, so that a question that throws is counted too.
            Asked++;
            MayFail();
            return Ready;
        }
    }

    /// <summary>A lobby whose scene does not exist, or fails once it is loaded.</summary>
    sealed class BrokenLobby : Lobby
    {
        sealed class Scene(string name) : GameScene(null)
        {
            public override string GetVornSceneName() => name;
        }

        public BrokenLobby(string scene)
            : base(new() { mSceneConf = SceneConfMgr.Instance.GetSceneConf(991000) }) =>
            mGameScene = new Scene(scene) { mOwner = this, bSkipLoadLevelScene = true };

        public override void OnSceneComplete() => throw new InvalidOperationException("broken");
    }

    public FrameTests()
    {
        // The content has to be in place before Start is loaded at the end, since the files are
        // read from then on.
        Content("Prefab/GameFramework.node.json", Tree("GameFramework", "EngineFramework"));
        Content("Prefab/PubAudioPlayer.node.json", Tree("PubAudioPlayer", "GameAudioPlayer"));
        BuiltInBundle("conf/conl.bytes", ("GameLang.txt", "7\tseven"));
        BuiltInBundle("conf/cons.bytes", ("game.lua", Scripts));
        BuiltInBundle("ui/uilogin.bytes", ("UILogin.node.json", Tree("UILogin")));
        BuiltInBundle("ui/uiloadlevel.bytes", ("UILoadLevel.node.json", Tree("UILoadLevel", "UILoadLevel")));
        // Two zones share the name entrance and the second is inactive, to show that both are
        // collected and which one a search by name returns.
        BuiltInBundle(
            "scene/town.bytes",
            (
                "town.node.json",
                """
                {"name":"town","nodes":[{"name":"zones","nodes":[{"name":"entrance","components":[{"type":"SceneZone"}]},{"name":"entrance","active":false,"components":[{"type":"SceneZone"}]}]},
                {"name":"model","nodes":[{"name":"FG"}]}]}
                """
            )
        );
        Scenes.Define("Start", () => new Node("start").Add<StartUp>());
        // The factory runs whenever the scene is loaded, so a scene that is entered twice gets
        // fresh nodes. LoadLevel alone also needs the component that carries on the loading.
        foreach (string scene in (string[])["Login", "LobbyHome", "LoadLevel", "PVE"])
            Scenes.Define(
                scene,
                () =>
                {
                    new Node("Canvas_Main", new Node("UIRoot"));
                    new Node("PlayerRoot", new Node("root") { Tag = "SceneRoot" });
                    if (scene == "LoadLevel")
                        new Node("load").Add<LoadLevel>();
                }
            );
        // 991000 is the lobby's row. Row 5 is the stage, and its model "town" names the bundle
        // scene/town written above.
        SceneConfMgr.Instance.mSceneBaseConf = new()
        {
            Item =
            {
                new SceneBaseRow { Idx = 991000 },
                new SceneBaseRow
                {
                    Idx = 5,
                    Cate = 1,
                    Model = "town",
                },
            },
        };
        Scenes.Load("Start");
    }

    /// <summary>
    /// Reading replaces the log with an empty one, so what a test expects is just what happened
    /// since the last call.
    /// </summary>
    static string Log() => (string)Lua("local text = table.concat(log, ', ') log = {} return text")!;

    void StartClient()
    {
        // Three frames lead from Start to the login. The scripts are loaded by hand afterwards,
        // and the check both proves that Game.Start ran and leaves the log empty for the test.
        Steps(3);
        LogMgr.nLogOutType = LogMgr.LOGTARG_CONSOLE;
        LoginLoad.LoadScript();
        Assert.Equal("start", Log());
    }

    [Fact]
    public void The_client_starts_at_the_login_and_a_second_start_makes_no_second_client()
    {
        engine.Step(0.02f);
        var client = Client.Cur;
        Assert.NotNull(client);
        Assert.Equal("seven", GameLang.GetText(7));
        Assert.NotNull(LoginMode.Cur);
        Steps(2);
        // StartUpOK is written once the login has been reached, not at the first frame.
        Assert.Equal(("Login", "1"), (GameContext.CurVornScene, Settings.Get("StartUpOK")));
        Assert.True(LoginMode.Cur!.bLevelSceneBuildComplete);
        Assert.Equal("Canvas_Main", Scenes.Find("UILogin")!.Parent!.Name);

        var old = LoginMode.Cur;
        // Loading Start again stands for a second start within the same process. The client and
        // its lasting nodes must be reused, while the login mode is released and made anew.
        Scenes.Load("Start");
        Steps(3);
        Assert.Same(client, Client.Cur);
        Assert.True(old.IsReleased && LoginMode.Cur != old);
        Assert.Single(All<EngineFramework>());
        Assert.Single(All<GameAudioPlayer>());
    }

    static List<T> All<T>()
        where T : class
    {
        var all = new List<T>();
        Scenes.All(all, true);
        return all;
    }

    [Fact]
    public void The_client_goes_from_the_login_through_the_lobby_and_a_stage_and_back()
    {
        StartClient();
        // The script of the lobby is created within this call, whereas the three notes about its
        // scene come with the next frames.
        Lua("Client.Cur:EnterLobby()");
        Assert.Equal("lobby", Log());
        Steps(3);
        Assert.Equal(
            ("LobbyHome", "SceneCompletePreProc, CreateUILobby, SceneCompletePostProc"),
            (GameContext.CurVornScene, Log())
        );
        Assert.Equal("root", Lobby.Cur!.mGameScene!.trPlayerRoot!.Parent!.Name);
        Assert.NotNull(Scenes.Find("PubEff"));

        var stage = new Stage(new() { mSceneConf = SceneConfMgr.Instance.GetSceneConf(5), lSceneId = 77 });
        var lobby = Lobby.Cur;
        // The assignment makes the stage current and GameModeInit begins its loading. By then the
        // lobby has been told to leave and has been released, before any frame has passed.
        GameContext.curGameMode = stage;
        stage.GameModeInit();
        Assert.Equal("OnModeExit", Log());
        Assert.True(lobby.IsReleased);
        Steps(2);
        Assert.Equal(("LoadLevel", "PVE"), (GameContext.CurVornScene, LoadLevel.sLevelName));
        // The limit of 60 frames lets a stage that is never asked fail in the checks below instead
        // of hanging the test.
        for (int i = 0; i < 60 && stage.Asked < 3; i++)
            engine.Step(0.02f);
        Assert.Equal("gc", Log());
        stage.Ready = true;
        // Four frames cover the end of the loading, the change to PVE and the completion of the
        // scene; LoadLevel.Cur is gone by then.
        Steps(4);
        Assert.Equal(("PVE", "loaded PVE"), (GameContext.CurVornScene, Log()));
        Assert.Null(LoadLevel.Cur);
        var scene = stage.mGameScene!;
        Assert.Equal("SceneModel:town", scene.mModelRoot!.Node.Name);
        Assert.Equal("FG", scene.goForegroundRoot!.Name);
        Assert.Equal(2, scene.lstSceneZone.Count);
        Assert.Same(scene.lstSceneZone[0], scene.GetSceneZoneByName("entrance"));
        // The id comes from lSceneId of the start parameter and the index from the configured row,
        // so 77 and 5 must not be mixed up.
        Assert.Equal((77L, OBJECT_SCENE, 5), (scene.GetNodeID(), scene.GetNodeType(), scene.GetNodeIdx()));

        Lua("Client.Cur:DisconnectAndReturnToLogin()");
        Steps(2);
        Assert.Equal(("Login", "clear, gc"), (GameContext.CurVornScene, Log()));
        Assert.NotNull(LoginMode.Cur);
        // Disconnecting while already at the login leaves no current mode, unlike the call before
        // it, which came from the stage and made a new login mode.
        Client.Cur!.DisconnectAndReturnToLogin();
        Steps(2);
        Assert.Null(GameContext.curGameMode);
        Assert.Empty(log.Errors);
    }

    [Theory]
    [InlineData("OnFrame")]
    [InlineData("LoadLevelLua.OnScenePreloadDone")]
    public void A_stage_does_not_appear_when_a_script_leaves_it_in_the_last_frame_of_its_loading(string hook)
    {
        StartClient();
        var stage = new Stage(new() { mSceneConf = SceneConfMgr.Instance.GetSceneConf(5) });
        GameContext.curGameMode = stage;
        stage.GameModeInit();
        for (int i = 0; i < 60 && stage.Asked < 3; i++)
            engine.Step(0.02f);
        stage.Ready = true;
        // The hook clears itself first, so it runs once, and then logs out while the stage is
        // about to appear. One row does so from the update of the scripts, the other from the
        // callback at the end of the preloading.
        Lua($"{hook} = function() {hook} = nil Client.Cur:ReturnToLogin() end");
        Steps(4);
        // The request to leave came last and has to win over the stage's scene, which was ready to
        // be shown.
        Assert.Equal("Login", GameContext.CurVornScene);
        Assert.NotNull(LoginMode.Cur);
    }

    [Theory]
    [InlineData(nameof(GameMode.OnUpdate))]
    [InlineData(nameof(GameMode.OnModeExit))]
    public void A_mode_that_throws_neither_stops_the_scripts_nor_traps_the_player(string fault)
    {
        StartClient();
        var stage = new Stage(new() { mSceneConf = SceneConfMgr.Instance.GetSceneConf(5) }) { Fault = fault };
        GameContext.curGameMode = stage;
        // The script waits for more than 20 updates before it leaves. Reaching the lobby thus
        // proves that Game.Update went on running although the mode threw, and that a throwing
        // OnModeExit does not prevent the change.
        Lua("function OnFrame() if frames > 20 then OnFrame = nil Client.Cur:EnterLobby() end end");
        Steps(30);
        Assert.Equal(("LobbyHome", true), (GameContext.CurVornScene, stage.IsReleased));
        Assert.Contains("broken", log.Errors[0]);
    }

    /// <summary>Gives login and lobby a canvas for messages, and the template of the line that shows them.</summary>
    static void HaveMessages()
    {
        // This has to be called before StartClient, because a scene already built would keep its
        // old nodes. The new definitions replace those of the constructor and put the canvas
        // beneath Anchor_Center_Up.
        BuiltInBundle("ui/uihudmsg.bytes", ("UIHudMsg.node.json", Line));
        foreach (string scene in (string[])["Login", "LobbyHome"])
            Scenes.Define(scene, () => new Node("Anchor_Center_Up", new Node("Canvas_Main", new Node("UIRoot"))));
    }

    const string Line = """
        { "name": "UIHudMsg", "rect": {}, "components": [ { "type": "UIHUDNotifyText", "ltxtMsg": "@" }, { "type": "UITextLocalize" } ] }
        """;

    /// <summary>
    /// Gives the text if exactly one line is shown; none or several give an empty string, so a
    /// message shown twice fails the test.
    /// </summary>
    static string Message() => All<UIHUDNotifyText>() is [var line] ? line.ltxtMsg!.Text : "";

    [Theory]
    [InlineData("scene")]
    [InlineData(nameof(GameMode.GetPreloadRes))]
    [InlineData(nameof(GameMode.LoadLevelCompleteCheck))]
    [InlineData(nameof(GameMode.OnPreLoadScene))]
    [InlineData(nameof(GameMode.OnSceneComplete))]
    public void A_stage_that_cannot_be_loaded_says_so_and_leads_back_to_the_lobby(string fault)
    {
        HaveMessages();
        StartClient();
        var stage = new Stage(new() { mSceneConf = SceneConfMgr.Instance.GetSceneConf(5) })
        {
            // Ready is set from the start, so the loading is stopped by the fault and not by
            // waiting.
            Fault = fault,
            Ready = true,
        };
        GameContext.curGameMode = stage;
        stage.GameModeInit();
        // The faults strike at different moments, so the test waits for a finished lobby instead
        // of counting a fixed number of frames, with 90 as the limit.
        for (int i = 0; i < 90 && Lobby.Cur?.bSceneBuiltAlready != true; i++)
            engine.Step(0.02f);
        Assert.Equal(("LobbyHome", true), (GameContext.CurVornScene, Lobby.Cur?.bSceneBuiltAlready));
        // A single error is expected: the failure is reported once, and the way back to the lobby
        // adds no further ones.
        Assert.StartsWith("Stage 5 cannot be loaded: ", Assert.Single(log.Errors));
        // The text tells the player that the stage cannot be opened and that he is back in town.
        Assert.Equal("这一关打不开，已经回到城里", Message());
    }

    [Theory]
    [InlineData("nowhere")]
    [InlineData("PVE")]
    public void A_lobby_that_cannot_be_loaded_leads_back_to_the_login_and_is_not_tried_again(string scene)
    {
        HaveMessages();
        GameServerMgr.Instance.AddOrUpdateGate(new() { id = 1 });
        // A downloaded bundle takes precedence, so the login gets a form with the UILogin
        // component here instead of the bare node from the constructor.
        DownloadedBundle("ui/uilogin.bytes", ("UILogin.node.json", Tree("UILogin", "UILogin")));
        StartClient();
        GameContext.curGameMode = new BrokenLobby(scene);
        Steps(30);
        Assert.Equal(("Login", null), (GameContext.CurVornScene, Lobby.Cur));
        // After 30 frames there is still one error. A lobby that was tried again would have failed
        // and logged again.
        Assert.StartsWith("BrokenLobby 991000 cannot be loaded: ", Assert.Single(log.Errors));
        // The text says that the town cannot be entered and asks the player to log in again.
        Assert.Equal("进不了城，请重新登录", Message());
    }

    [Fact]
    public void A_logout_in_the_frame_in_which_the_lobby_asks_for_its_scene_ends_at_the_login()
    {
        StartClient();
        // EnterLobby asks for the lobby's scene, and the hook logs out during the next update, so
        // two requests for a scene meet. The later one must win, and the login must be completely
        // built, not merely current.
        Lua("Client.Cur:EnterLobby() OnFrame = function() OnFrame = nil Client.Cur:ReturnToLogin() end");
        Steps(4);
        Assert.Equal("Login", GameContext.CurVornScene);
        Assert.True(LoginMode.Cur?.bLevelSceneBuildComplete);
        Assert.NotNull(Scenes.Find("UILogin"));
    }

    [Theory]
    [InlineData("CreateUILobby")]
    [InlineData("SceneCompletePostProc")]
    public void The_screen_stays_on_in_battles_only(string entrance)
    {
        StartClient();
        // The battle is started from inside one of the lobby's entrance calls, so the mode changes
        // while the lobby is still completing its scene. What the lobby does after that call must
        // not undo the battle's setting for the screen.
        Lua(
            $"LobbyLua.{entrance} = function() Client.Cur.mChapterRun:StartPVENoChapter(5) end Client.Cur:EnterLobby()"
        );
        var platform = (NullPlatform)engine.Platform;
        Steps(2);
        Assert.Equal((true, true), (Battle.Cur != null, platform.KeepAwake));
        Client.Cur!.ReturnToLogin();
        // There is no step in between: leaving the battle lets the screen sleep at once.
        Assert.False(platform.KeepAwake);
    }

    [Fact]
    public void Scripts_hear_when_the_game_pauses_runs_low_on_memory_or_quits()
    {
        StartClient();
        // The platform's events reach the scripts during the call, so no frame is needed before
        // the log is read.
        engine.RaisePaused(true);
        engine.RaisePaused(false);
        engine.RaiseLowMemory();
        engine.RaiseQuitting();
        Assert.Equal("pause true, pause false, low, quit", Log());
        Assert.Contains("Game quits normally.", log.Infos[^1]);
    }

    [Fact]
    public void The_server_can_move_the_player_to_a_scene()
    {
        StartClient();
        // Val64 becomes the scene id of the start parameter, and Val32 selects the configured row.
        LoginMode.Cur!.OnRecvChangeSceneByVariable(new(new() { Val64 = 9, Val32 = 5 }));
        Assert.Equal(("create 9", 5L), (Log(), Lua("return started.mSceneConf.idx")));
        LoginMode.Cur.OnRecvChangeSceneByVariable(new(new() { Val64 = 8, Val32 = 12345 }));
        // There is no row 12345. The mode is still requested, with a start parameter that has no
        // scene configuration.
        Assert.Equal(("create 8", null), (Log(), Lua("return started.mSceneConf")));
    }

    [Fact]
    public void A_script_may_replace_the_mode_in_the_middle_of_its_step()
    {
        StartClient();
        SceneEventConf.Instance.SetConfig([new() { scene = 991000, event_type = 99 }]);
        Lua(
            """
            Changer = {new = function(node) node:ListenSceneEvent(1, 'Change') return {mt = Changer} end}
            function Changer:Change() Client.Cur:EnterLobby() end
            Client.Cur:EnterLobby()
            """
        );
        Steps(3);
        var old = Lobby.Cur!;
        // The events of the lobby are set up again, because the configuration was changed by this
        // test.
        old._InitSceneEventProc();
        // The event calls Changer.Change, which asks for a new lobby while the old one is still
        // handling the event. The old lobby has to finish that call without an error even though
        // it is being replaced.
        Lua("Lobby.Cur:StartLogic('Changer', '') Lobby.Cur:InvokeSceneEvent(1, 0)");
        Steps(5);
        Assert.True(old.IsReleased && Lobby.Cur != old && Lobby.Cur!.bSceneBuiltAlready);
        Assert.Empty(log.Errors);
    }

    [Fact]
    public void Scripts_that_fail_at_their_start_do_not_hold_up_the_login()
    {
        Steps(3);
        LogMgr.nLogOutType = LogMgr.LOGTARG_CONSOLE;
        // The downloaded scripts take the place of the built-in ones. Their Start throws, while
        // Update leaves a mark by which the test can see that the game goes on.
        DownloadedBundle(
            "conf/cons.bytes",
            ("game.lua", "Game = {Start = function() error('broken') end, Update = function() frames = 1 end}")
        );
        LoginLoad.LoadScript();
        Assert.Contains("broken", Assert.Single(log.Errors));
        // One frame is enough to show that Update is called in spite of the failed Start.
        Steps(1);
        Assert.Equal(1L, Lua("return frames"));
    }

    [Theory]
    [InlineData(false, true)]
    [InlineData(true, false)]
    public void Home_is_a_back_key_unless_the_player_is_typing(bool typing, bool goesBack)
    {
        StartClient();
        if (typing)
            new Node("box", Scenes.Find("Canvas_Main")).Add<TextBox>().OnPointerClick(new());
        Input.Feed(new() { Keys = { Key.Home } });
        Steps(1);
        // The key is processed in the step above, and the back key can be recognised by its line
        // in the log.
        Assert.Equal(goesBack, LogMgr.sbLog.ToString().Contains("Android Back Pressed"));
    }

    [Fact]
    public void A_lobby_releases_its_script_when_the_player_leaves()
    {
        StartClient();
        Client.Cur!.EnterLobby();
        var script = Lobby.Cur!.mScrObj!;
        Assert.True(script.IsValid());
        // The script becomes invalid within the call, without waiting for the next frame.
        Client.Cur.ShowLogin();
        Assert.False(script.IsValid());
    }

    [Fact]
    public void The_screen_fades_before_the_mode_changes_and_a_logout_cancels_the_change()
    {
        StartClient();
        // Fading needs a current view with an anchor for modal forms, so both are set up by hand.
        var view = new Node("view").Add<UIView>();
        view.trAnchorFormModal = new Node("modal", view.Node);
        UIView._CurView = view;
        // The bundle with the fading form does not exist yet, so the mode is requested at once,
        // within the call.
        LoginMode.Cur!.ChangeModeAndScene(new() { lSceneId = 1 });
        Assert.Equal("create 1", Log()); // there is nothing to fade with

        DownloadedBundle(
            "ui/uiswitchscenein.bytes",
            (
                "UISwitchSceneIn.node.json",
                """{"name":"UISwitchSceneIn","components":[{"type":"UILuaNode","sClassName":"Fade"}]}"""
            )
        );
        Lua("Fade = {new = function() return {mt = Fade} end} function Fade:FadeIn() log[#log + 1] = 'fade' end");
        LoginMode.Cur.ChangeModeAndScene(new() { lSceneId = 2 });
        // 19 frames of 0.02 seconds make 0.38 seconds, in which the fade has begun but no mode was
        // requested. Two more make 0.42, and the request is there, so the delay ends between the
        // two.
        Steps(19);
        Assert.Equal("fade", Log());
        Steps(2);
        Assert.Equal("create 2", Log());

        LoginMode.Cur.ChangeModeAndScene(new() { lSceneId = 3 });
        Client.Cur!.ReturnToLogin();
        // Half a second is longer than the delay, so a change that was still pending would have
        // added "create 3" to the log.
        Steps(25);
        Assert.Equal("fade, clear", Log());
    }

    [Theory]
    [InlineData("return {}", true)]
    [InlineData("return 'yes'", true)]
    [InlineData("return 1", true)]
    [InlineData("return", true)]
    [InlineData("return 0", false)]
    [InlineData("return 0.0", false)]
    [InlineData("return nil", false)]
    [InlineData("return false", false)]
    public void The_script_of_the_lobby_decides_whether_the_lobby_is_ready(string answer, bool ready)
    {
        StartClient();
        Lua($"function LobbyLua:LoadLevelCompleteCheck() {answer} end Client.Cur:EnterLobby()");
        // A number equal to 0, nil and false mean not ready. Other values count as ready, and so
        // does a function that returns nothing at all, which is thus told apart from one that
        // returns nil.
        Assert.Equal(ready, Lobby.Cur!.LoadLevelCompleteCheck());
    }

    [Fact]
    public void An_idle_lobby_allocates_nothing()
    {
        StartClient();
        Lua("Client.Cur:EnterLobby()");
        // The first frames build the lobby and may allocate, so they are run before the
        // measurement.
        Steps(10);
        Assert.Equal(0, Steady.Bytes(() => Steps(20)));
    }
}
