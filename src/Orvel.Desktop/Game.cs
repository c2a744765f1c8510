using System.Reflection;
using Orvel.StandIn;
using Vorn;
using Vorn.Desktop;

namespace Orvel.Desktop;

/// <summary>Puts the parts together: window, engine, and the server of offline play.</summary>
public sealed class Game : IDisposable
{
    public const string StartScene = "Start";
    public const string Chinese = "zh";
    public const string English = "en";

    readonly Engine engine;

    public Game(PlayOptions options)
    {
        string content = GameEngine.FindContent();
        if (options.FirstScene == StartScene && !GameEngine.IsPacked(content))
            throw new NoContentException(content);

        Task headStart = HeadStart.Begin();
        Window = new DesktopPlatform(options.Window);
        headStart.Wait();
        engine = new Engine(
            new EngineOptions
            {
                AppName = "Orvel",
                Platform = Window,
                FirstScene = options.FirstScene,
                Content = content,
                Data = options.Data,
                Layers = GameEngine.LayerNames,
                Components = [typeof(Client).Assembly, Assembly.GetEntryAssembly()!],
            }
        );
        Loop = new Loop(engine, Window);
        IReportSink terminal = Report.Sink;
        Report.Sink = new Complaints(terminal);

        Scenes.Loaded += TurnLogOn;
        if (options.FirstScene != StartScene)
            return;

        ScriptMgr.Instance.env.Print += terminal.Info; // authors see what their scripts print
        ChooseLanguage(options.Language != "" ? options.Language : SystemLanguage());
        TellOfSettings();
        try
        {
            ChooseGate(options);
        }
        catch (NoServerException)
        {
            Dispose(); // closes the window, which no longer responds and would cover the error message
            throw;
        }
    }

    public DesktopPlatform Window { get; }
    public Loop Loop { get; }

    /// <summary>The server of offline play; null if there is none.</summary>
    public HomeServer? Server { get; private set; }

    public void Dispose()
    {
        Server?.Dispose();
        engine.Dispose();
        Loop.Dispose();
        Window.Dispose();
    }

    /// <summary>
    /// Turns the client's log on once the first scene is loaded: the client turns it off when it starts. Scripts may
    /// change the setting later.
    /// </summary>
    static void TurnLogOn(string firstScene)
    {
        Scenes.Loaded -= TurnLogOn;
        LogMgr.nLogOutType = LogMgr.LOGTARG_CONSOLE;
    }

    /// <summary>
    /// Chinese or English, whichever comes first in the user's preferences; English if neither is there.
    /// </summary>
    static string SystemLanguage() =>
        DesktopPlatform.SystemLanguages.FirstOrDefault(language => language is Chinese or English, English);

    /// <summary>
    /// Sets the client's language and loads its texts. For the client, null means Chinese, in which the content is
    /// written.
    /// </summary>
    static void ChooseLanguage(string language)
    {
        LanguageDefs.sLanguageName = language == Chinese ? null : language;
        // Already now, because the server of offline play translates the names of its made-up players when it starts.
        LoginLoad.LoadTranslation();
        if (language == Chinese && !Font.HasChinese)
            Report.Warning(
                "No font that can be used has Chinese letters, so the texts stay empty. On Debian and Ubuntu install "
                    + "fonts-wqy-microhei or fonts-noto-cjk, or play with --lang en."
            );
    }

    /// <summary>If the settings were lost, or restored from their copy, has the login screen say so once.</summary>
    static void TellOfSettings()
    {
        if (Settings.State == KeptState.Restored)
            UILogin.sReturnToLoginErrorString = "设置文件损坏或丢失，已从备份恢复。";
        else if (Settings.State == KeptState.Lost || (Settings.IsEmpty && HomeServer.HasSave))
            UILogin.sReturnToLoginErrorString = "设置文件读不出来，已恢复默认。本机的进度不受影响。";
    }

    void ChooseGate(PlayOptions options)
    {
        if (options.Gate != "")
        {
            ClientSettings.sGateURL = options.Gate;
            return;
        }

        Server = new HomeServer(options.Patches);
        DesktopActivity.AccountOfDevice = device => Server.StandIn.AccountOfDevice(device);
        ClientSettings.sGateURL = Server.GateUrl;
        InstallSettings.Set("cdn_url", Server.ApiUrl);
        InstallSettings.Set("chat_get_url", Server.ApiUrl + "/v1/chat/buffer");
        InstallSettings.Set("chat_put_url", Server.ApiUrl + "/v1/chat/buffer/add");
    }
}
