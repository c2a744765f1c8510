using System.Net;
using System.Net.Sockets;

namespace Orvel.StandIn;

/// <summary>
/// A game server, gate API and patch host for one machine, for offline play and for tests. It handles one request at a
/// time, under one lock.
/// </summary>
public sealed partial class StandInServer : IDisposable
{
    const int TickMilliseconds = 250;

    /// <summary>
    /// If more seconds than this lie between two ticks, the clock was probably changed, or the machine slept.
    /// </summary>
    const int LongestTick = 5;

    // The ports that a server without sockets puts into its addresses; the in-process transports ignore them.
    const int NominalPort = 40000;
    const int NominalGamePort = 40001;

    readonly object gate = new();
    readonly List<GameLink> links = [];
    readonly World world;
    readonly Api api;
    readonly GameHost? gameHost;
    readonly ApiHost? apiHost;
    readonly Timer? timer;
    int lastTick;
    bool ended;

    StandInServer(StandInOptions options)
    {
        Options = options;
        Faults.Set(options.Faults ?? "");
        world = new World(options);
        lastTick = world.Now;
        api = new Api(this, world);
        InProcessTcp = new InProcessTcp(this);
        InProcessHttp = new InProcessHttp(this);
        if (!options.Listen)
            return;

        try
        {
            gameHost = new GameHost(this, options.GamePort);
            apiHost = new ApiHost(this, options.Port);
        }
        catch (Exception e) when (e is SocketException or HttpListenerException)
        {
            gameHost?.Dispose();
            world.Dispose();
            int port = gameHost == null ? options.GamePort : options.Port;
            throw new NoServerException($"The server cannot listen on port {port}: {e.Message}");
        }
        timer = new Timer(_ => Tick(), null, TickMilliseconds, TickMilliseconds);
    }

    /// <exception cref="NoServerException">The server cannot start, for example because a port is in use.</exception>
    public static StandInServer Start(StandInOptions options) => new(options);

    internal StandInOptions Options { get; }
    public Faults Faults { get; } = new();

    public int GamePort => gameHost?.Port ?? NominalGamePort;
    public int Port => apiHost?.Port ?? NominalPort;

    /// <summary>What ClientSettings.sGateURL has to be.</summary>
    public string GateUrl => $"{ApiUrl}/v1/server/list/";
    public string ApiUrl => $"http://127.0.0.1:{Port}";

    /// <summary>Leads every connection to this server when it is set as TcpLink.Transport.</summary>
    public ITcpTransport InProcessTcp { get; }

    /// <summary>Leads every request to this server when it is set as HttpCall.Transport.</summary>
    public IHttpTransport InProcessHttp { get; }

    /// <summary>
    /// The name of the account for a device: the device's id. But if the save has accounts, and none with this name,
    /// the account that logged in last is used. Only for the program that runs the server; clients cannot ask for it.
    /// </summary>
    public string AccountOfDevice(string device)
    {
        lock (gate)
            return world.AccountOfDevice(device);
    }

    /// <summary>
    /// Does what is due with time: a new day, energy, and saving. A server that listens calls it by itself.
    /// </summary>
    public void Tick()
    {
        lock (gate)
        {
            if (ended)
                return;

            // Once clients have got the time, they advance it with their own clock, which may have stopped while the
            // machine slept. So they get the time again.
            if (Math.Abs(world.Now - lastTick) > LongestTick)
                foreach (var link in links.ToArray())
                {
                    link.SendTime();
                    link.Player?.CutStamps();
                }
            lastTick = world.Now;
            if (world.StartDay())
                foreach (var link in links.ToArray())
                    link.SendSystemVariables();
            foreach (var link in links.ToArray())
            {
                link.Player?.RecoverEnergy(EVENT_ITEM_RECOVER);
                link.SendChanges();
            }
            world.SaveIfDue();
            foreach (var link in links)
                link.TellOfSave();
        }
    }

    internal GameLink? Connect()
    {
        lock (gate)
        {
            if (ended)
                return null;

            var link = new GameLink(this, world);
            links.Add(link);
            return link;
        }
    }

    internal void Receive(GameLink link, ReadOnlySpan<byte> bytes)
    {
        lock (gate)
            if (!ended)
                link.Receive(bytes);
    }

    internal void Disconnect(GameLink link)
    {
        lock (gate)
        {
            link.Close();
            links.Remove(link);
            SendAllChanges();
        }
    }

    internal ApiReply Answer(string pathAndQuery, byte[] body)
    {
        lock (gate)
        {
            if (ended)
                return new ApiReply(HttpStatusCode.ServiceUnavailable);

            try
            {
                var answer = api.Answer(pathAndQuery, body);
                world.Save();
                SendAllChanges();
                return answer;
            }
            catch (Exception e)
            {
                Report.Error($"stand-in: {pathAndQuery.Split('?')[0]} failed: {e}");
                return new ApiReply(HttpStatusCode.InternalServerError);
            }
        }
    }

    /// <summary>Sends the waiting changes on every link, since what one player does may concern others.</summary>
    internal void SendAllChanges()
    {
        foreach (var link in links.ToArray())
            link.SendChanges();
    }

    /// <summary>The link on which a user plays, if any.</summary>
    internal GameLink? LinkOf(Player player) => links.Find(link => link.Player == player);

    public void Dispose()
    {
        timer?.Dispose();
        lock (gate)
        {
            if (ended)
                return;

            ended = true;
            foreach (var link in links)
                link.Close();
            links.Clear();
            world.Save();
            world.Dispose();
        }
        gameHost?.Dispose();
        apiHost?.Dispose();
    }
}
