using Orvel.StandIn;
using Vorn;

namespace Orvel.Desktop;

/// <summary>
/// The server of offline play. It runs in this process and saves its players beside the client's own data.
/// </summary>
/// <param name="patches">The folder that it serves patches from; empty for none.</param>
public sealed class HomeServer(string patches) : IDisposable
{
    StandInServer server = Start(0, 0, patches);

    /// <summary>Whether there is a save of offline play.</summary>
    public static bool HasSave => File.Exists(SaveFile);

    public StandInServer StandIn => server;
    public string GateUrl => server.GateUrl;
    public string ApiUrl => server.ApiUrl;

    static string SaveFile => Path.Combine(Files.Data, "standin.json");

    /// <summary>Ends the server and its links, and starts a new one from the save, on the same ports.</summary>
    public void Restart()
    {
        int port = server.Port;
        int gamePort = server.GamePort;
        server.Dispose();
        server = Start(port, gamePort, patches);
    }

    public void Dispose() => server.Dispose();

    static StandInServer Start(int port, int gamePort, string patches)
    {
        string tables = Path.Combine(Files.Content, "standin");
        return StandInServer.Start(
            new StandInOptions
            {
                Port = port,
                GamePort = gamePort,
                Translate = DirectTranslationMgr.Find,
                Patches = patches,
                LinkNumber = Pike.ParseNumber(InstallSettings.Get("link_number")),
                DataFile = SaveFile,
                Tables = Directory.Exists(tables) ? Tables.Load(tables) : new Tables(),
            }
        );
    }
}
