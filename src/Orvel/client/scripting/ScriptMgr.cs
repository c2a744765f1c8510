using Vorn.Lua;

namespace Orvel;

/// <summary>
/// The client's one Lua environment: it runs the scripts, ticks them each frame and calls their functions by path.
/// </summary>
public sealed partial class ScriptMgr : Singleton<ScriptMgr>
{
    static LuaHost? open;

    public readonly string sScriptResDir = "Script/";
    readonly LuaHost mLS;
    LuaFunction? funcUpdate;

    static ScriptMgr()
    {
        LuaTypes.AddPublic(typeof(ScriptMgr).Assembly);
        foreach (var message in SchemaNames.Messages)
            LuaTypes.Add(message.ClrType);
        LuaTypes.Add(typeof(GameServerSeedRandom));
        LuaTypes.Convert(FunctionParamSet.AutoConvertFrom);
        StaticState.Register(() => open?.Dispose());
    }

    public ScriptMgr()
    {
        mLS = open = new LuaHost();
        var logger = new ScriptLogger();
        mLS.Print = logger.Log;
        mLS.PrintError = logger.LogError;
        _RegTypes();
    }

    public LuaHost env => mLS;

    /// <summary>Runs all scripts of the bundles, sorted by name within each bundle, then calls "Game.Start".</summary>
    public void LoadAssetBundle(List<Bundle?> lstAB)
    {
        LogMgr.Log(LogMgr.LOG_DEVELOPER, $"Loading script ab:{lstAB.Count}");
        ForgetFunctions();
        var scripts = new List<TextAsset>();
        foreach (var bundle in lstAB)
        {
            if (!bundle.IsAlive())
                continue;

            scripts.Clear();
            bundle.LoadAll(scripts);
            var inOrder = scripts
                .OrderBy(s => s.Name, StringComparer.OrdinalIgnoreCase)
                .ThenBy(s => s.Name, StringComparer.Ordinal);
            foreach (var script in inOrder)
                ScriptAddFileString(script.Name, script.Text);
        }
        _FinishLoadingScript();
    }

    /// <summary>
    /// Runs no script files, and only calls "Game.Start": the client has no scripts outside of its bundles.
    /// </summary>
    public void LoadAllScripts()
    {
        ForgetFunctions();
        _FinishLoadingScript();
    }

    public bool ScriptAddFileString(string sFileName, string sText)
    {
        try
        {
            mLS.Run(sText, sFileName);
        }
        catch (LuaError e)
        {
            LogMgr.LogError(LogMgr.LOG_LUA, WithCalls(e));
            LogMgr.LogError(LogMgr.LOG_LUA, "Error while compiling:" + sFileName);
        }
        return true;
    }

    /// <summary>
    /// Calls "Game.Start", and looks up "Game.Update" even if that fails. The error then reaches the caller.
    /// </summary>
    public void _FinishLoadingScript()
    {
        try
        {
            mLS.Run("Game.Start();", "chunk");
        }
        finally
        {
            if (mLS.Globals.Get("Game") is LuaTable game)
                funcUpdate = game.Get("Update") as LuaFunction;
        }
    }

    /// <summary>Releases dropped references and calls "Game.Update"; once a frame.</summary>
    public void Update()
    {
        mLS.Tick();
        try
        {
            funcUpdate?.Begin().Run();
        }
        catch (LuaError e)
        {
            Complain(e);
        }
    }

    public bool ScriptDoString(string sText, out object? oRes)
    {
        oRes = null;
        try
        {
            oRes = mLS.Run(sText, "chunk") is [var first, ..] ? first : null;
        }
        catch (LuaError e)
        {
            LogMgr.LogError(LogMgr.LOG_LUA, $"{e.Message}\n===>{sText}");
        }
        return true;
    }

    public LuaTable ScriptNewTable() => mLS.NewTable();

    public void GabbageCollect() => mLS.Collect();

    public static void ScriptOutputMsg(string s) => LogMgr.Log(LogMgr.LOG_LUA, $"{s}:{Clock.Real}");

    public static void ScriptInternalMsg(string s) => LogMgr.Log(LogMgr.LOG_LUADEBUG, $"{s}:{Clock.Real}");

    /// <summary>
    /// Logs an error of a script, with the calls that led to it, but not every time: what fails in one frame fails in
    /// the next one, too.
    /// </summary>
    internal static void Complain(LuaError e) => LogMgr.LogOnce(LogMgr.LOG_LUA, WithCalls(e));

    static string WithCalls(LuaError e) => $"{e.Message}\n{e.Trace}".TrimEnd();

    /// <summary>Writes what scripts print, and their warnings and errors, to the client's log.</summary>
    public sealed class ScriptLogger
    {
        public void LogDebug(string s) => LogMgr.Log(LogMgr.LOG_TEMP, s);

        public void Log(string s) => LogMgr.Log(LogMgr.LOG_LUA, s);

        public void LogError(string s) => LogMgr.LogError(LogMgr.LOG_LUA, s);
    }
}
