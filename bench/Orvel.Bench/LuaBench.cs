/*
 * Times calls across the border of C# and Lua in both directions. The object o is a C# Target and
 * t is a Lua table with similar members, so that the same line of script can run against either;
 * Repeat turns such a line into a timed loop. Members measures named calls through the client's
 * script classes instead. FirstUse can't repeat its work on one class, so it times single calls
 * itself and hands the medians to Bench.
 */
using System.Diagnostics;
using Vorn.Lua;

namespace Orvel.Bench;

// Some fields of the measured classes are there only for scripts: C# never sets them.
#pragma warning disable CS0649

/// <summary>
/// Times calls between C# and Lua, most of them against a similar call within Lua. Also times the first use of a class.
/// </summary>
sealed class LuaBench : IBenchCases
{
    const int Calls = 1000;

    /// <summary>
    /// Its members are named in the script texts below, where the compiler doesn't check them, so a
    /// new name must be changed there too.
    /// </summary>
    public sealed class Target
    {
        public int n;
        public float f;
        public string s = "text";
        public Vector3 v;
        public Target? other;

        public int Add(int a, int b) => a + b;

        public Target? Pass(Target? o) => o;

        public string Text(string t) => t;

        public Vector3 Move(Vector3 p) => p;

        public void Nothing() { }

        /// <summary>
        /// Two methods of one name, so a call from Lua has to be matched by its argument: the
        /// number i leads here, a Target to the other.
        /// </summary>
        public int Over(int a) => a;

        public int Over(Target a) => 0;
    }

    public void Run(Bench bench)
    {
        // The type is registered before the first Target is handed to Lua.
        LuaTypes.Add(typeof(Target), "BenchTarget");
        using var host = new LuaHost();
        host.Globals.Set("o", new Target { other = new() });
        host.Run(
            """
            t = {n = 1, f = 1.5, s = 'text', v = Vector3.new(1, 2, 3), other = {}}
            function t:Add(a, b) return a + b end
            function t:Pass(o) return o end
            function t:Nothing() end
            """,
            "bench"
        );

        // The text of inside is both the yardstick's script and its label. Where t has no member
        // of the same kind, the cases use t:Pass, which takes and returns one value.
        void ToCSharp(string name, string body, string inside) =>
            bench.Measure("Lua to C#: " + name, Repeat(host, body), inside, Repeat(host, inside), per: Calls);

        ToCSharp("no argument", "o:Nothing()", "t:Nothing()");
        ToCSharp("numbers", "x = o:Add(i, 2)", "x = t:Add(i, 2)");
        ToCSharp("numbers, overloaded", "x = o:Over(i)", "x = t:Pass(i)");
        ToCSharp("object", "x = o:Pass(o)", "x = t:Pass(t)");
        ToCSharp("text", "x = o:Text('hello')", "x = t:Pass('hello')");
        ToCSharp("vector", "x = o:Move(t.v)", "x = t:Pass(t.v)");
        ToCSharp("read a field", "x = o.n", "x = t.n");
        ToCSharp("write a field", "o.n = i", "t.n = i");

        // Both functions are fetched once, so finding them is not part of the timed calls.
        var add = (LuaFunction)host.Run("return function(a, b) return a + b end", "bench")[0]!;
        var pass = (LuaFunction)host.Run("return function(a) return a end", "bench")[0]!;
        var target = new Target();
        // A global keeps the object known to Lua while it is passed again and again below.
        host.Globals.Set("kept", target);
        void ToLua(string name, Action call, string inside) =>
            bench.Measure(
                "C# to Lua: " + name,
                () =>
                {
                    // Repeats the call as often as the loop inside Repeat does, so that per fits
                    // both sides.
                    for (int i = 0; i < Calls; i++)
                        call();
                },
                inside,
                Repeat(host, inside),
                per: Calls
            );

        ToLua(
            "numbers",
            () =>
            {
                var call = add.Begin();
                call.Arg(1L);
                call.Arg(2L);
                call.RunForResult<long>();
            },
            "x = t:Add(i, 2)"
        );
        ToLua("object", () => Pass(pass, target), "x = t:Pass(t)");
        ToLua("text", () => Pass(pass, "hello"), "x = t:Pass('hello')");
        ToLua("vector", () => pass.Call(new Vector3(1, 2, 3)), "x = t:Pass(t.v)");
        Members(bench);
        FirstUse(bench, host);
    }

    /// <summary>Calls a script as the client does: by name, with the shared argument arrays.</summary>
    static void Members(Bench bench)
    {
        ScriptMgr.Instance.ScriptDoString(
            "BenchClass = {} BenchClass.mt = BenchClass function BenchClass.new() return BenchClass end function BenchClass:F(a, b) end",
            out _
        );
        var o = new ScriptObject("BenchClass");
        // Both sides call the same empty member, so the ratio shows what fetching and passing two
        // arguments adds.
        bench.Measure(
            "CallMember, two arguments",
            () => o.CallMember("F", ScriptUtils.GetParams2(o, "F")),
            "the call alone",
            () => o.CallMember("F", ScriptUtils.GetParams0())
        );
    }

    /// <summary>
    /// T is the type of the argument and of the result, so the function must return the kind of
    /// value it was given.
    /// </summary>
    static void Pass<T>(LuaFunction function, T value)
    {
        var call = function.Begin();
        call.Arg(value);
        call.RunForResult<T>();
    }

    /// <summary>
    /// No member uses T: it only makes each closed type a class of its own, with the same members
    /// as the others.
    /// </summary>
    public sealed class Fresh<T>
    {
        public int a;
        public int b;
        public float c;
        public string d = "";
        public Target? e;

        public int F(int x) => x;

        public float G(Target? x, float y) => y;

        public void H(string x) { }
    }

    /// <summary>
    /// A class is used for the first time only once, so this measures hundreds of generated classes with the same
    /// members.
    /// </summary>
    static void FirstUse(Bench bench, LuaHost host)
    {
        const string name = "first use of a member";
        // Bench.Add doesn't filter, so the check has to be made here.
        if (!bench.Wants(name))
            return;

        LuaTypes.Add(typeof(Fresh<>));
        // Uses eight members in one call: five fields and three methods. The division by 8 below
        // depends on this count.
        var use = (LuaFunction)
            host.Run("return function(o) return o.a, o.b, o.c, o.d, o.e, o:F(1), o:G(nil, 1), o:H('x') end", "bench")[
                0
            ]!;
        // Picks type arguments for Fresh. Static classes, which reflection shows as abstract and
        // sealed, are left out because they can't be type arguments.
        var classes = typeof(object)
            .Assembly.GetExportedTypes()
            .Where(t =>
                t is { IsClass: true, ContainsGenericParameters: false } and not { IsAbstract: true, IsSealed: true }
            )
            .Take(400)
            .Select(t => typeof(Fresh<>).MakeGenericType(t))
            .ToArray();
        List<double> first = [],
            second = [],
            prepared = [];
        for (int i = 0; i < classes.Length; i++)
        {
            object o = Activator.CreateInstance(classes[i])!;
            // Odd classes are prepared before use and even ones are not. Taking turns spreads any
            // drift during the run over both groups. The empty loop runs the sequence to its end.
            if (i % 2 == 1)
                foreach (var _ in LuaTypes.Prepare(classes[i])) { }
            (i % 2 == 1 ? prepared : first).Add(Time(() => use.Call(o)));
            second.Add(Time(() => use.Call(o)));
        }
        // The time is for one member, the ratio for whole calls: medians of 80 and 4 µs would give
        // 10 µs and 20.
        bench.Add(name, Median(first) / 8, Median(first) / Median(second), "its second use");
        bench.Add(name + ", prepared", Median(prepared) / 8, Median(prepared) / Median(second), "its second use");
    }

    /// <summary>
    /// Times one call with no warm-up, since a warm-up would use up the first use.
    /// </summary>
    static double Time(Action work)
    {
        long start = Stopwatch.GetTimestamp();
        work();
        return Stopwatch.GetElapsedTime(start).TotalMicroseconds;
    }

    /// <summary>
    /// Sorts the caller's list in place and takes the upper middle, index 100 of 200. The list must
    /// not be empty.
    /// </summary>
    static double Median(List<double> values)
    {
        values.Sort();
        return values[values.Count / 2];
    }

    /// <summary>
    /// Compiles the line into a loop once and returns an action that only runs it. For "x = o.n"
    /// the loop is "for i = 1, 1000 do x = o.n end". The globals o and t are copied to locals
    /// first, so the loop does no global lookups for them; they must be set before this is called.
    /// </summary>
    static Action Repeat(LuaHost host, string body)
    {
        var loop = (LuaFunction)
            host.Run($"local o, t = o, t return function() local x for i = 1, {Calls} do {body} end end", "bench")[0]!;
        return () => loop.Begin().Run();
    }
}
