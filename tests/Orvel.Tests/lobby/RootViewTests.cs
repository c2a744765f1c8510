/*
 * Takes the login from its first update to the handover to the scripts, and checks the lobby, the
 * loading screen and the updater that runs during the game. Root places a view on the canvas and
 * activates it once its fields are set; Script gives it a Lua object whose named members record
 * their calls. Requests are answered by the function in web.Answer, which a test sets before the
 * view asks. Loading is spread over several frames, so the tests alternate between Step or Pass
 * and reading Told, which returns the calls made since it was last read.
 */
namespace Orvel.Tests;

/// <summary>The root views of login and lobby, and what shows while something is loaded.</summary>
public class RootViewTests : UiStage
{
    readonly FakeWeb web = new();

    T Root<T>(Action<T> author)
        where T : UIView, new()
    {
        var node = new Node(typeof(T).Name, canvas) { Active = false };
        var root = node.Add<T>();
        author(root);
        node.Active = true;
        return root;
    }

    /// <summary>
    /// The class has to be registered before InitScriptObject looks it up by name.
    /// </summary>
    UILuaNode Script(string name, params string[] members)
    {
        LuaClass(name, members);
        var node = new Node("Script", canvas).Add<UILuaNode>();
        node.InitScriptObject(name);
        return node;
    }

    UILogin Login() =>
        Root<UILogin>(login =>
        {
            (login.imLoad, login.ltxtInfo) = (Make<Slider>("Bar", canvas), Make<UITextLocalize>("Info", canvas));
            login.mScriptNode = Script(
                "UILoginLua",
                "ScriptLoadComplete",
                "InvokeUILoginEnter",
                "OnDisconnect",
                "OnDestroy"
            );
        });

    [Fact]
    public void The_first_entry_updates_and_loads_before_the_scripts_take_over()
    {
        InstallSettings.Set("cdn_url", "https://cdn");
        // Each request fails, so the update cannot succeed. The entry must log that and still go
        // on to load the scripts.
        web.Answer = request => FakeWeb.Done(request, "", "no such host");
        // The rates 33 and 44 tell two moments apart: 33 is taken when the login starts, and 44,
        // set while it loads, must be taken up once loading has ended.
        ClientSettings.nLoginFrameRate = 33;
        var login = Login();
        engine.Step(0.05f);
        Assert.Equal(("读取0%", 33, ""), (login.ltxtInfo!.Text, Clock.TargetRate, Told()));
        ClientSettings.nLoginFrameRate = 44; // the scripts read the settings
        Pass(2);
        Assert.Equal((null, 44), (ResUpdate.Cur, Clock.TargetRate));
        // The script object made before the load is destroyed first, and only then is the end of
        // loading reported.
        Assert.Equal("OnDestroy, ScriptLoadComplete", Told());
        Assert.Contains(log.Errors, line => line.StartsWith("Update failed:"));
    }

    [Fact]
    public void Scripts_that_cannot_be_deciphered_are_named_and_the_player_is_told()
    {
        // These 64 bytes replace the script bundle with something that cannot be deciphered.
        Files.Write(Path.Combine(Files.Content, "Bundles/android/conf/cons"), new byte[64]);
        UILogin login = Login();
        // Removes the class that Login has just registered. With no script to take over, the login
        // has to show the message in its own text.
        ScriptMgr.Instance.ScriptDoString("UILoginLua = nil", out _);
        Pass(2);
        Assert.Contains(log.Errors, line => line.StartsWith("The bundle conf/cons.bytes cannot be deciphered"));
        Assert.Contains("The game's data cannot be read.", login.ltxtInfo!.Text);
    }

    [Fact]
    public void A_disconnect_during_the_first_entry_starts_it_again()
    {
        web.Answer = request => FakeWeb.Done(request, "", "no such host");
        var login = Login();
        engine.Step(0.05f);
        // The script hears of the disconnect and is asked to enter again at once, while loading
        // carries on and still ends with ScriptLoadComplete.
        login.OnDisconnect();
        Assert.Equal("OnDisconnect, InvokeUILoginEnter", Told());
        Pass(2);
        Assert.Contains("ScriptLoadComplete", Told());
        // After loading, a disconnect gives the same two calls but no second ScriptLoadComplete,
        // so the scripts are not loaded again.
        login.OnDisconnect();
        Pass(1);
        Assert.Equal("OnDisconnect, InvokeUILoginEnter", Told());
    }

    [Fact]
    public void A_return_to_the_login_enters_at_once_and_tells_its_reason_once()
    {
        // With a gate already known and a reason to tell, the login enters after a single step,
        // skipping update and loading. The reason is static and is emptied once told, or the next
        // login would repeat it.
        GameServerMgr.Instance.AddOrUpdateGate(new() { id = 1 });
        UILogin.sReturnToLoginErrorString = "gone";
        var login = Login();
        engine.Step(0.05f);
        Assert.Equal(("InvokeUILoginEnter", "", login), (Told(), UILogin.sReturnToLoginErrorString, UILogin.Cur));
        Engine.DestroyNow(login.Node);
        Assert.Null(UILogin.Cur);
    }

    UILobby Enter()
    {
        // The lobby mode must be current before the view starts, since the view is later found
        // through Lobby.UI. The two frame rates differ so that a test can see which one is in
        // force.
        GameContext.mCurGameMode = new Lobby(null);
        ClientSettings.nLobbyFrameRate = 31;
        ClientSettings.nUIFrameRate = 61;
        return Root<UILobby>(lobby =>
            lobby.mLuaUILobby = Script(
                "LobbyUI",
                "OnStart",
                "OnMainRoleEnterLobby",
                "OnActiveFormChanged",
                "InvokeUIBuyFast",
                "InvokeViewItem"
            )
        );
    }

    /// <summary>
    /// Keeps the first word of each call, its name, and drops the arguments.
    /// </summary>
    static string Names() => string.Join(' ', Told().Split(", ").Select(line => line.Split(' ')[0]));

    [Fact]
    public void An_open_form_changes_the_frame_rate_of_the_lobby_and_blocks_clicks()
    {
        var lobby = Enter();
        Assert.Same(lobby, Lobby.UI);
        engine.Step(0.05f);
        Assert.Equal((31, "OnStart OnMainRoleEnterLobby"), (Clock.TargetRate, Names()));
        UIForm first = Make<UIForm>("First", canvas),
            second = Make<UIForm>("Second", canvas);
        lobby.ShowForm(first, 0, null);
        lobby.ShowForm(second, 0, null);
        // One of two forms is closed, so the rate for open forms, 61, has to stay, and clicks
        // remain blocked.
        lobby.HideForm(second);
        Pass(0.2f);
        Assert.Equal((61, true), (Clock.TargetRate, lobby.IsBlockingClick()));
        // Closing the last form brings back the lobby's rate on the next step, but clicks stay
        // blocked a little longer: still after 0.05 s, no longer after another 0.1 s.
        lobby.HideForm(first);
        engine.Step(0.05f);
        Assert.Equal((31, true), (Clock.TargetRate, lobby.IsBlockingClick()));
        Pass(0.1f);
        Assert.False(lobby.IsBlockingClick());
        Assert.Equal("OnActiveFormChanged OnActiveFormChanged OnActiveFormChanged OnActiveFormChanged", Names());
    }

    [Fact]
    public void Gift_codes_go_to_the_gate_and_its_answer_to_the_scripts()
    {
        Lua("ClientLua = {RecvErrorCode = function(text, code) got = code end}");
        GameServerMgr.Instance.mCurGate = new() { id = 3, APIHost = "https://gate" };
        var lobby = Enter();
        engine.Step(0.05f);
        web.Answer = request => FakeWeb.Done(request, """{"code":12,"new":1}""");
        lobby.SendCDKey("a&b c");
        for (int i = 0; i < 3; i++)
        {
            engine.Step(0.05f);
            // Answers are handed over in WWWNotifier.DoUpdate, which the test calls itself after
            // each step.
            WWWNotifier.DoUpdate();
        }
        // The code is escaped, or its "&" would end the parameter and the gate would receive only
        // "a". The server number is the gate's id.
        Assert.Equal("https://gate/v1/cdkey/use?uid=0&server=3&cdkey=a%26b%20c", Assert.Single(web.Requests).Url);
        Assert.Equal(12L, Lua("return got"));
        // The code must not appear in the log, as whoever reads it there could use it.
        Assert.DoesNotContain(log.Infos, line => line.Contains("a%26b"));
    }

    [Theory]
    [InlineData(0, "a0")]
    [InlineData(0.33f, "a33")]
    [InlineData(0.5f, "b50")]
    [InlineData(1, "c100")]
    public void The_loading_screen_has_a_text_for_each_part_of_its_progress(float progress, string expected)
    {
        var loading = Make<UILoadLevel>("Load", canvas);
        loading.ltxtProg = Make<UITextLocalize>("Text", canvas);
        // The five entries are split at ";", and the third and fifth are empty. Progress 0.33
        // still uses the first, 0.5 the second and 1 the fourth, with the number shown in percent.
        loading.TranslationSetOutput("a{0};b{0};;c{0};");
        loading.ShowProc(progress, "");
        Assert.Equal(expected, loading.ltxtProg.Text);
    }

    [Fact]
    public void An_update_during_the_game_ends_with_a_notice()
    {
        Files.Write(Path.Combine(Files.Content, "install.json"), """{"cdn_url":"https://cdn"}"""u8.ToArray());
        // The updater and the message box are made from templates, so both must exist before
        // ShowUI. "@" points the field at the text on the same node.
        Template(
            "UIAutoUpdate",
            """{ "name": "UIAutoUpdate", "components": [ { "type": "UIAutoUpdate", "ltxtCurInfo": "@" }, { "type": "UITextLocalize" } ] }"""
        );
        Template(
            "UIMessageBox",
            """{ "name": "UIMessageBox", "components": [ { "type": "UIMessageBox", "ltxtMsg": "@" }, { "type": "UITextLocalize" } ] }"""
        );
        // An empty patch list means there is nothing to download: the updater closes itself, and a
        // message box says that the game is up to date.
        web.Answer = request => FakeWeb.Done(request, "<patches/>");
        UIAutoUpdate.ShowUI(null);
        Assert.Equal("下载,0%", UIAutoUpdate._instance!.ltxtCurInfo!.Text);
        Pass(2);
        Assert.Equal((null, "已经是最新"), (UIAutoUpdate._instance, UIMessageBox.mInstance!.ltxtMsg!.Text));
    }
}
