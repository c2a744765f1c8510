using System.Net.Sockets;
using System.Text;
using Google.Protobuf;

namespace Orvel;

/// <summary>
/// The one connection to a game server: opens it, sends messages, and every frame hands on those that have arrived.
/// </summary>
public partial class NetworkManager
{
    public const int ENCRYPT_FLAG_BITOFFSET = FrameLayout.EncipheredBit;

    /// <inheritdoc cref="FrameLayout.Enciphered"/>
    public const int ENCRYPT_FLAG = FrameLayout.Enciphered;

    public enum NetworkEvent
    {
        connectStart,
        connected,
        connectFail,
        disconnected,
        sendpackfail,
    }

    public enum eNetworkMgrState
    {
        none,
        connecting,
        connected,
    }

    /// <summary>Is notified of what happens to the connection.</summary>
    public interface Listener
    {
        void OnNetworkEvent(NetworkEvent ev);
    }

    public MsgHandler m_handler { get; set; } = new();
    public MsgHandler eventHandler => m_handler;

    string ip = "";
    int port = 6000;
    TcpLink? mSocket;
    readonly NetworkBufferCache bufSendCache = new(8192);
    float fEllapsSinceConnectStart;
    float fEllapsSinceLastRecvData;

    /// <summary>Whether listeners have been notified that this attempt to connect has failed.</summary>
    bool m_serverConnectFailFlag;
    readonly ListenerList<Listener> m_listeners = new();
    Pike? m_encipher;
    Pike? m_decipher;
    eNetworkMgrState mState;

    /// <summary>
    /// Whether writing has failed. Nothing more can be sent then, but what has arrived is still read.
    /// </summary>
    bool writeFailed;

    public void ConnectToServer(string ip, int port)
    {
        this.ip = ip;
        this.port = port;
        LogNetworkMsg($"CLIENT begin to connect to server:{ip}:{port}");
        if (IsConnected())
            NotifyAllListener(NetworkEvent.disconnected);
        Exit();
        NotifyAllListener(NetworkEvent.connectStart);
        _Connect();
        fEllapsSinceConnectStart = 0;
        mState = eNetworkMgrState.connecting;
    }

    void _Connect()
    {
        getIPType(ip, port.ToString(), out string? address, out var family);
        if (address != "")
            ip = address;
        LogNetworkMsg($"Socket AddressFamily :{family}ServerIp:{ip}:port={port}");
        // The family is not needed: the transport takes IPv4 and IPv6 addresses alike.
        mSocket = TcpLink.Open(ip, port);
        m_serverConnectFailFlag = false;
    }

    /// <summary>The address to connect to and its family, as <see cref="GetIPv6"/> gives them.</summary>
    public static void getIPType(string serverIp, string serverPorts, out string newServerIp, out AddressFamily mIPType)
    {
        newServerIp = serverIp;
        mIPType = AddressFamily.InterNetwork;
        string[] answer = GetIPv6(serverIp, serverPorts).Split("&&");
        if (answer.Length < 2 || answer[1] != "ipv6")
            return;

        newServerIp = answer[0];
        mIPType = AddressFamily.InterNetworkV6;
    }

    /// <summary>Returns "address&amp;&amp;family": the address unchanged, and always the family "ipv4".</summary>
    public static string GetIPv6(string mHost, string mPort) => mHost + "&&ipv4";

    public bool IsConnected() => !writeFailed && mSocket?.State == LinkState.Open;

    public bool IsIPAddrValid() => !string.IsNullOrEmpty(ip);

    /// <summary>Seconds since the last bytes arrived, or since the link was made.</summary>
    public float GetEllapseSinceLastRecv() => fEllapsSinceLastRecvData;

    /// <summary>
    /// Notifies the listeners of changes to the connection, and handles the messages that have arrived.
    /// <see cref="Client"/> calls it once a frame.
    /// </summary>
    public void Update() => Update(Clock.Delta);

    internal void Update(float dt)
    {
        fEllapsSinceLastRecvData += dt;

        bool attemptFailed =
            mState == eNetworkMgrState.connecting && mSocket?.State is LinkState.Failed or LinkState.Closed;
        if (attemptFailed && !m_serverConnectFailFlag)
        {
            m_serverConnectFailFlag = true; // notify only once, though the link stays failed
            LogNetworkMsg($"CLIENT : connect failed {mSocket!.Error}".TrimEnd());
            LogNetworkMsg("CLIENT: Connect Fail PostProc");
            NotifyAllListener(NetworkEvent.connectFail);
        }

        if (IsConnected() && mState != eNetworkMgrState.connected)
        {
            LogNetworkMsg("CLIENT : calling connect done");
            LogNetworkMsg($"CLIENT: connect to ip: {ip} port: {port} successfully.");
            fEllapsSinceLastRecvData = 0;
            mState = eNetworkMgrState.connected;
            NotifyAllListener(NetworkEvent.connected);
        }

        // A server may answer and close at once, so read what it sent before handling the loss of the connection.
        if (mState == eNetworkMgrState.connected)
            _RecvMainThread();

        if (writeFailed)
            Exit();
        else if (mState == eNetworkMgrState.connected && !IsConnected())
        {
            LogNetworkMsg("CLIENT: Disconnect PostProc");
            Drop(NetworkEvent.disconnected);
        }
        else if (mState == eNetworkMgrState.connecting)
        {
            fEllapsSinceConnectStart += dt;
            if (fEllapsSinceConnectStart < ClientSettings.fConnectTimeout)
                return;

            LogNetworkMsg($"Network exit() @ connect timeout,{fEllapsSinceConnectStart}");
            Drop(NetworkEvent.connectFail);
        }
    }

    void Drop(NetworkEvent why)
    {
        Exit();
        fEllapsSinceConnectStart = 0;
        NotifyAllListener(why);
    }

    /// <summary>
    /// Sends one message. Returns false if it was not written; a failure of the connection also raises
    /// <see cref="NetworkEvent.sendpackfail"/>.
    /// </summary>
    public bool SendPack(string type, IMessage? target, bool bUseEncryptIfPossible)
    {
        if (target == null)
        {
            LogNetworkMsg("send target == null");
            return false;
        }
        if (!IsConnected())
        {
            LogNetworkMsg(mSocket == null ? "send mSocket == null" : "The connection is closed");
            NotifyAllListener(NetworkEvent.sendpackfail);
            return false;
        }

        try
        {
            var cipher = bUseEncryptIfPossible ? m_encipher : null;
            int size = target.CalculateSize();
            bufSendCache.Reset();
            bufSendCache.WriteInt(FrameLayout.HeaderSize + type.Length + size);
            bufSendCache.WriteInt(type.Length | (cipher != null ? ENCRYPT_FLAG : 0));
            var content = bufSendCache.Take(type.Length + size);
            Encoding.ASCII.GetBytes(type, content);
            target.WriteTo(content[type.Length..]);
            cipher?.codec(content);
            mSocket!.Write(bufSendCache.arBuf, bufSendCache.nPosition);
            return true;
        }
        catch (Exception e)
        {
            // Update closes the link, after reading what has arrived: an answer that is already there must not be lost,
            // or its request would be sent twice.
            LogMgr.LogWarning(LogMgr.LOG_NETWORK, e.Message);
            writeFailed = true;
            NotifyAllListener(NetworkEvent.sendpackfail);
            return false;
        }
    }

    /// <summary>Closes the connection; the next one starts without a cipher.</summary>
    public void Exit()
    {
        LogNetworkMsg("CLIENT Network is exiting...");
        mState = eNetworkMgrState.none;
        writeFailed = false;
        if (mSocket == null)
            return;

        ResetCipher();
        if (mSocket.State == LinkState.Open)
            LogNetworkMsg("CLIENT Network Client Shutdown");
        mSocket.Dispose();
        mSocket = null;
        packSizeLen = 0;
        mCurPack = null;
        LogNetworkMsg("CLIENT: Network Client Released");
    }

    /// <summary>Sets the key for both directions; only the first key of a connection counts.</summary>
    public void InitCipher(uint token)
    {
        uint number = Pike.ParseNumber(InstallSettings.Get("link_number"));
        m_encipher ??= new Pike(token, number);
        m_decipher ??= new Pike(token, number);
    }

    public void ResetCipher()
    {
        LogNetworkMsg("ResetCipher");
        m_encipher = null;
        m_decipher = null;
    }

    public void AddEventListener(Listener lsn) => m_listeners.Add(lsn);

    public void RemoveEventListener(Listener lsn) => m_listeners.Remove(lsn);

    public void NotifyAllListener(NetworkEvent ev) =>
        m_listeners.Tell(ev, static (listener, what) => listener.OnNetworkEvent(what));

    public virtual void LogNetworkMsg(string msg) => LogMgr.Log(LogMgr.LOG_NETWORK, msg);

    /// <summary>Does nothing; kept for scripts that call it.</summary>
    public void LogNetworkDebug(string msg) { }

    public string GetDebugInfo() =>
        $"net:socket {(mSocket != null ? 1 : 0)},con={IsConnected()},est={(int)mState},"
        + $"timecon={fEllapsSinceConnectStart},timerecv={fEllapsSinceLastRecvData}";

    /// <summary>The length and the bytes in hexadecimal, for the log.</summary>
    public static string FormatPackBuffer(byte[] buf)
    {
        var text = new StringBuilder($"pack:len={buf.Length}\n");
        foreach (byte b in buf)
            text.Append($"{b:X2} ");
        return text.ToString();
    }
}
