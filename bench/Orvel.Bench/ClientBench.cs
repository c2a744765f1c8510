/*
 * Measures idle frames of the started client and calls from C# into a script's member. Run writes
 * two small prefabs to a temporary folder, starts an engine on it and steps it through the
 * start-up before any timing. The first idle frame is measured before the script hosts exist and
 * the last one after 200 are added, so the order of the cases matters.
 */
using Vorn.Lua;

namespace Orvel.Bench;

/// <summary>Idle frames of the client, and calls of its scripts.</summary>
sealed class ClientBench : IBenchCases
{
    const int Hosts = 200;
    const int Calls = 1000;

    public void Run(Bench bench)
    {
        // Skips the costly set-up. A filter has to be part of the text "client: " to get past this
        // check, whatever the full names of the cases contain.
        if (!bench.Wants("client: "))
            return;

        string folder = Directory.CreateTempSubdirectory("client-bench-").FullName;
        Write(folder, "GameFramework", "EngineFramework");
        Write(folder, "PubAudioPlayer", "GameAudioPlayer");
        using var engine = new Engine(
            new()
            {
                Platform = new NullPlatform(),
                Components = [typeof(Client).Assembly],
                Content = folder,
                Data = folder,
            }
        );
        Scenes.Define("Start", () => new Node("start").Add<StartUp>());
        Scenes.Define("Login", () => new Node("Canvas_Main", new Node("UIRoot")));
        Scenes.Load("Start");
        for (int i = 0; i < 10; i++)
            engine.Step(0.02f);

        void Frame() => engine.Step(0.02f);
        bench.Measure("client: idle frame at the login", Frame, "200 delegate calls", Delegates);

        // Call has an empty body, so the time measured is that of getting there. The class must
        // exist before the ScriptObject below names it.
        ScriptMgr.Instance.ScriptDoString(
            """
            Quiet = {new = function() return setmetatable({mt = Quiet}, {__index = Quiet}) end}
            function Quiet:Call(a, b, c, d) end
            """,
            out _
        );
        var script = new ScriptObject("Quiet");
        // Call reads this variable anew each time, so the loop below changes the arguments without
        // another delegate.
        object?[] sent = [];
        void Call()
        {
            for (int i = 0; i < Calls; i++)
                script.CallMember("Call", sent);
        }
        var direct = (LuaFunction)script.GetMetaTable()!.Get("Call")!;
        object?[] none = [];
        void Direct()
        {
            for (int i = 0; i < Calls; i++)
                direct.Call(none);
        }
        for (int count = 0; count <= 4; count++)
        {
            // The numbers are boxed here, outside the timed work. A count of 3 gives 0, 1, 2; the
            // yardstick passes none at any count.
            sent = [.. Enumerable.Range(0, count).Select(object (i) => i)];
            bench.Measure($"client: script member, {count} arguments", Call, "the function alone", Direct, Calls);
        }

        for (int i = 0; i < Hosts; i++)
            new Node("host").Add<LuaNode>().InitScriptObject("Quiet");
        bench.Measure($"client: idle frame with {Hosts} script hosts", Frame, "200 delegate calls", Delegates);
        Directory.Delete(folder, true);
    }

    static int counted;
    /// <summary>
    /// Repeat evaluates its argument once, so these are 200 references to one delegate.
    /// </summary>
    static readonly Action[] delegates =
    [
        .. Enumerable.Repeat(
            () =>
            {
                counted++;
            },
            200
        ),
    ];

    static void Delegates()
    {
        foreach (Action call in delegates)
            call();
    }

    /// <summary>
    /// Writes a prefab of one node with one component. In the raw string single braces are literal
    /// and double ones enclose values.
    /// </summary>
    static void Write(string folder, string name, string component)
    {
        Directory.CreateDirectory(Path.Combine(folder, "Prefab"));
        File.WriteAllText(
            Path.Combine(folder, "Prefab", name + ".node.json"),
            $$"""{"name":"{{name}}","components":[{"type":"{{component}}"}]}"""
        );
    }
}
