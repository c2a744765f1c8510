using Orvel.StandIn;
using Vorn;

namespace Orvel.Desktop;

/// <summary>Offline play: the server runs in this process and keeps its players beside the client's own data.</summary>
public sealed class HomeServer : IDisposable
{
    StandInServer server = Start(0, 0);

    public StandInServer StandIn => server;
    public string GateUrl => server.GateUrl;
    public string ApiUrl => server.ApiUrl;

    /// <summary>Ends it with its links, and starts it anew at the same address from what it had saved.</summary>
    public void Restart()
    {
        int port = server.Port;
        int gamePort = server.GamePort;
        server.Dispose();
        server = Start(port, gamePort);
    }

    public void Dispose() => server.Dispose();

    static StandInServer Start(int port, int gamePort)
    {
        Pike.SetNumber(InstallSettings.Get("link_number"));
        string tables = Path.Combine(Files.Content, "standin");
        return StandInServer.Start(
            new StandInOptions
            {
                Port = port,
                GamePort = gamePort,
                Translate = DirectTranslationMgr.Find,
                DataFile = Path.Combine(Files.Data, "standin.json"),
                Tables = Directory.Exists(tables) ? Tables.Load(tables) : new Tables(),
            }
        );
    }
}
