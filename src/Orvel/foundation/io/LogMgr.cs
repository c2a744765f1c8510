using System.Runtime.CompilerServices;
using System.Text;
using Vorn.Lua;

namespace Orvel;

/// <summary>
/// The client's log: one output, and a copy in memory that can be sent to the log service. Messages are filtered by
/// category, warnings and errors are not.
/// </summary>
public static partial class LogMgr
{
    public const uint LOG_SYSTEM = 1;
    public const uint LOG_PLATFORMSDK = 2;
    public const uint LOG_NETWORK = 4;
    public const uint LOG_FUNCTION = 8;
    public const uint LOG_PERFORMANCE = 16;
    public const uint LOG_UI = 32;
    public const uint LOG_BATTLE = 64;
    public const uint LOG_LUADEBUG = 128;
    public const uint LOG_LUA = 256;
    public const uint LOG_DEVELOPER = 512;
    public const uint LOG_AN = 1024;
    public const uint LOG_DEBUG = 2048;
    public const uint LOG_TEMP = 4096;

    // Values of nLogOutType. Any value that is not listed stands for the console.
    public const int LOGTARG_NONE = 0;
    public const int LOGTARG_FILE = 1;
    public const int LOGTARG_CONSOLE = 3;

    const int CacheLimit = 4 << 20; // characters; the oldest lines go first
    const int FileLimit = 5 << 20; // bytes; then the file is moved aside
    const int ErrorLimit = 1000; // distinct texts

    enum Line
    {
        Info,
        Warning,
        Error,
    }

    // Other threads log too: this lock guards the texts and sets below.
    static readonly Lock oLockLogFile = new();
    static readonly HashSet<string> mapErrors = [];
    static readonly HashSet<string> once = [];
    static StringBuilder sbPerfLog = new();
    static bool fileFailed;

    public static uint nFilter;
    public static int nLogOutType;
    public static bool bCacheLogToStringBuilder;
    public static readonly StringBuilder sbLog = new();

    static LogMgr()
    {
        StaticState.Register(Reset);
        Reset();
    }

    static void Reset()
    {
        nFilter = 0xFFFFFFFF;
        nLogOutType = LOGTARG_CONSOLE;
        bCacheLogToStringBuilder = true;
        fileFailed = false;
        sbLog.Clear();
        mapErrors.Clear();
        once.Clear();
        sbPerfLog = new();
    }

    public static string sLogFilePath => Path.Combine(Files.Data, "LogMgr.txt");

    public static void SetFilter(uint filt, bool on) => nFilter = on ? nFilter | filt : nFilter & ~filt;

    /// <summary>Whether <see cref="Log(uint, string)"/> writes under this mask.</summary>
    public static bool IsOn(uint filt) => (filt & nFilter) != 0;

    public static void Log(uint filt, string msg)
    {
        if (IsOn(filt))
            Write(Line.Info, msg);
    }

    /// <summary>Written whatever the filter says: a failure that leaves no trace cannot be found.</summary>
    public static void LogWarning(uint filt, string msg) => Write(Line.Warning, msg);

    /// <inheritdoc cref="LogWarning"/>
    public static void LogError(uint filt, string msg, bool bLogToServer = true)
    {
        Write(Line.Error, msg);
        if (bLogToServer)
            LogErrorToServer(msg);
    }

    // An interpolated text is put together only if its category is on.
    [NotForScripts]
    public static void Log(uint filt, [InterpolatedStringHandlerArgument(nameof(filt))] ref LogText msg)
    {
        if (msg.On)
            Write(Line.Info, msg.Take());
    }

    /// <summary>
    /// For an error that would come again and again, such as bad data read in every frame: skips a text that it
    /// remembers from before.
    /// </summary>
    public static void LogOnce(uint filt, string msg)
    {
        lock (oLockLogFile)
        {
            if (once.Contains(msg))
                return;

            // Old texts may be written again after this, but a new one is never lost.
            if (once.Count >= ErrorLimit)
                once.Clear();
            once.Add(msg);
        }
        LogError(filt, msg);
    }

    /// <summary>Always reaches the console, whatever the filter and the target say.</summary>
    [NotForScripts]
    public static void LogException(Exception ex)
    {
        string text = ex.ToString();
        Report.Error($"{text}:{ex.StackTrace}");
        lock (oLockLogFile)
            Remember(text);
    }

    /// <summary>Despite its name, sends nothing: keeps the text among the distinct errors of this run.</summary>
    public static void LogErrorToServer(string msg)
    {
        lock (oLockLogFile)
            if (mapErrors.Count < ErrorLimit)
                mapErrors.Add(msg);
    }

    public static void LogTempProfiling(string msg)
    {
        lock (oLockLogFile)
            sbPerfLog.Append($"@@LD\t{Clock.Real:f4}\t{msg}\n");
    }

    public static void LogTempProfilingPrint()
    {
        if (IsOn(LOG_PERFORMANCE))
            Log(LOG_PERFORMANCE, sbPerfLog.ToString());
        LogTempProfilingClear();
    }

    public static void LogTempProfilingClear()
    {
        lock (oLockLogFile)
            sbPerfLog = new();
    }

    /// <summary>
    /// No crash-report service belongs to this client, so nothing is gathered and nothing leaves the machine.
    /// </summary>
    public static void PushGameStatusToCrashReport() { }

    static void Write(Line kind, string msg)
    {
        lock (oLockLogFile)
        {
            if (nLogOutType == LOGTARG_FILE)
                _LogToFile(msg);
            else if (nLogOutType != LOGTARG_NONE)
                WriteConsole(kind, msg);
            Remember(msg);
        }
    }

    static void WriteConsole(Line kind, string msg)
    {
        if (kind == Line.Error)
            Report.Error(msg);
        else if (kind == Line.Warning)
            Report.Warning(msg);
        else
            Report.Info($"[{Stamp()}]{msg}");
    }

    /// <summary>The server's time once it is known, before that the seconds since the start.</summary>
    static string Stamp() =>
        GameTime.IsServerTimeValid()
            ? GameTime.TimeToString(GameTime.CurServerTime, "ShowToday=1;ShowSecond=1")
            : $"{Clock.Real}";

    static void Remember(string msg)
    {
        if (!bCacheLogToStringBuilder)
            return;

        sbLog.Append(msg).Append('\n');
        if (sbLog.Length <= CacheLimit)
            return;

        int cut = sbLog.Length - CacheLimit * 3 / 4;
        while (cut < sbLog.Length && sbLog[cut - 1] != '\n')
            cut++;
        sbLog.Remove(0, cut);
    }

    static void _LogToFile(string str)
    {
        try
        {
            string path = sLogFilePath;
            if (File.Exists(path) && new FileInfo(path).Length > FileLimit)
                File.Move(path, path + ".old", overwrite: true);
            File.AppendAllText(path, $"{DateTime.Now:HH:mm}  {str}\n\n");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // A full disk must not make the caller fail.
            if (!fileFailed)
                Report.Error($"the log file cannot be written: {e.Message}");
            fileFailed = true;
        }
    }
}
