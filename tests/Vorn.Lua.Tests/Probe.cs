/*
 * Supplies the C# types that Lua scripts meet in the tests, and the base class that runs those
 * scripts. LuaTest registers the types with LuaTypes in its static constructor, then gives each
 * test instance its own LuaHost, with its own Probe as the global "p". A test passes source to Run
 * and checks the result, or looks at P to see what the script did to it. Report.Sink and the
 * static members of Probe are shared across tests, so a value that a script leaves there is seen
 * by later ones.
 */
namespace Vorn.Lua.Tests;

public enum Mood
{
    calm = 1,
    wild = 7,
}

public struct Span3
{
    public int a;
    public int b;

    public int Sum() => a + b;

    public void Grow() => a++;
}

public interface IMoody
{
    /// <summary>
    /// The body lives in the interface and Probe does not repeat it, so a script's p:Feel('well')
    /// works only if members of interfaces are found too.
    /// </summary>
    string Feel(string mood) => "feels " + mood;
}

/// <summary>A class with members of the kinds that scripts meet.</summary>
public class Probe : IMoody
{
    public static Probe Cur { get; set; } = new();
    public static int nCount;
    public const int MAX = 12;

    public int nID;
    public long lID;
    public byte small;
    public char letter;
    public float fSpeed;
    public double dTime;
    public bool bOn;
    public string? sName;
    public byte[]? raw;
    public Mood mood;
    public int? maybe;
    public object? any;
    public Probe? next;
    public Vector3 vPos;
    public Color clr;
    public Quaternion turn;
    public Span3 span;
    public Type? type;
    public List<Probe> lst = [];
    public int[] ar = [10, 20, 30];
    public Dictionary<int, string> map = new() { [7] = "seven" };
    public Action<int, string>? onHit;
    public Func<double, double>? scale;
    public int _Hidden = 3;
    public readonly int fixedValue = 9;

    [NotForScripts]
    public string secret = "key";
    int own = 5;

    public Probe() { }

    public Probe(int id) => nID = id;

    public int Add(int a, int b) => a + b;

    public Probe Self(Probe other) => other;

    /// <summary>
    /// Has one kind of default value per parameter; Defaults(1) must give "1 none 1.5 wild 0 4",
    /// the 0 being v.X of the default vector.
    /// </summary>
    public string Defaults(
        int a,
        string text = "none",
        float f = 1.5f,
        Mood m = Mood.wild,
        Vector3 v = default,
        int? q = 4
    ) => $"{a} {text} {f} {m} {v.X} {q}";

    /// <summary>
    /// A script gets the three values as results in this order: the bool, then found, then index.
    /// index is 2 even when nothing is found.
    /// </summary>
    public bool TryFind(string name, out Probe? found, out int index)
    {
        found = name == "me" ? this : null;
        index = 2;
        return found != null;
    }

    public void Swap(ref int a, ref int b) => (a, b) = (b, a);

    public int Count(params string[] texts) => texts.Length;

    public void Sort(List<int> numbers) => numbers.Sort();

    public void DropFirst(List<Probe> probes) => probes.RemoveAt(0);

    public int Sum(IEnumerable<int> numbers) => numbers.Sum();

    public static int Twice(int n) => 2 * n;

    /// <summary>
    /// Takes the last number, so an empty span throws; 'a' with {1, 2} gives "a2".
    /// </summary>
    public string Spans(ReadOnlySpan<char> text, ReadOnlySpan<int> numbers) => $"{text}{numbers[^1]}";

    public (int, string) Pair((int Count, string Name) pair) => pair;

    public List<object?> Untyped(params object?[] entries) => [.. entries];

    public void Fire(int n, string s) => onHit?.Invoke(n, s);

    public int Throws() => throw new InvalidOperationException("boom");

    public int Own() => own;

    /// <summary>
    /// A null list gives null without calling fits, so a script may then pass any function.
    /// </summary>
    public T? Find<T>(IReadOnlyList<T>? all, Func<T, bool> fits)
        where T : class => all?.FirstOrDefault(fits);

    public T Made<T>()
        where T : Probe, new() => new();

    public bool Ask(int n) => n > 0;

    /// <summary>
    /// Differs from the other Ask only by its out parameter, so a script calls both with one
    /// number. For 4 it gives true and [4, 5].
    /// </summary>
    public bool Ask(int n, out int[] answers)
    {
        answers = [n, n + 1];
        return Ask(n);
    }

    public override string ToString() => "probe " + nID;

    /// <summary>
    /// Each Over returns a word for its own parameters, which shows a test which overload was
    /// chosen.
    /// </summary>
    public string Over(int a) => "int";

    public string Over(double a) => "double";

    public string Over(string a) => "string";

    public string Over(Probe a) => "probe";

    public string Over(object? a) => "object";

    public string Over(Vector3 a) => "vector";

    public string Over(int a, int b) => "two";

    public string Over(int a, float b, string? c = null) => "more";
}

public class ProbeChild : Probe
{
    /// <summary>
    /// Hides the method of Probe; -1 can't be a length, so it proves that this one ran.
    /// </summary>
    public new int Count(params string[] texts) => -1;

    public int Extra => 1;
}

[Script("Probes.Named")]
public class ProbeNamed
{
    public enum Kind
    {
        own = 3,
    }
}

/// <summary>Scripts know it by its own name, though its base has another one for them.</summary>
public class ProbeHeir : ProbeNamed;

/// <summary>A class that scripts do not know; they see only its base.</summary>
public class ProbeUnknown : Probe
{
    public int Unseen => 1;
}

/// <summary>
/// Left out of the registered types, so that a test can supply a converter for it.
/// </summary>
public class Stranger
{
    public int Value = 1;
}

/// <summary>An environment that knows the probes, closed after each test.</summary>
public abstract class LuaTest : IDisposable, IReportSink
{
    protected readonly List<string> Errors = [];
    protected readonly LuaHost Host;
    /// <summary>
    /// Has the id 1, while Probe.Cur starts with 0, so the two can be told apart in results.
    /// </summary>
    protected readonly Probe P = new(1);

    /// <summary>
    /// Runs once, before the first test instance exists, because the registered types are kept for
    /// the whole process and not per host.
    /// </summary>
    static LuaTest()
    {
        Type[] known =
        [
            typeof(Probe),
            typeof(ProbeChild),
            typeof(Mood),
            typeof(Span3),
            typeof(ProbeNamed),
            typeof(ProbeNamed.Kind),
            typeof(ProbeHeir),
        ];
        foreach (var type in known)
            LuaTypes.Add(type);
    }

    protected LuaTest()
    {
        // Set before the host is made, so an error reported while it starts would already land in
        // this test's Errors.
        Report.Sink = this;
        Host = new LuaHost();
        Host.Globals.Set("p", P);
    }

    public void Dispose() => Host.Dispose();

    public void Info(string text) { }

    public void Warning(string text) { }

    public void Error(string text) => Errors.Add(text);

    /// <summary>Runs the source and returns its first result.</summary>
    protected object? Run(string source) => Host.Run(source, "test") is [var first, ..] ? first : null;
}
