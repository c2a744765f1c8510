/*
 * Every entry of the list goes through Lacks, which returns null when a script can reach the
 * member and otherwise the reason. A plain name must be readable, "name=" also writable, "name:"
 * also visible to ReflectionUtils, and "name(ns)" callable with arguments of those kinds. For
 * calls, Lacks asks Takes about each overload, and Takes asks Fits about each argument. The second
 * test feeds Lacks wrong entries, so a check that lets everything pass would be noticed.
 */
using System.Reflection;
using System.Runtime.CompilerServices;
using Vorn.Lua;

namespace Orvel.Tests;

/// <summary>
/// Scripts reach the client by names that no compiler checks. This looks up each name of script-names.txt as a script
/// would, so that none is lost when code is tidied up. New names need no entry.
/// </summary>
public class ScriptNamesTests : ContentState
{
    static LuaHost Host => ScriptMgr.Instance.env;

    /// <summary>
    /// An example for each letter that stands for an argument in the list; "?" is an argument of any type.
    /// </summary>
    readonly Dictionary<char, object?> kinds;

    /// <summary>
    /// Filled in the constructor because the table has to come from the script host, which the base
    /// class must have set up by then.
    /// </summary>
    public ScriptNamesTests() =>
        kinds = new()
        {
            ['n'] = 1L,
            ['s'] = "a",
            ['b'] = true,
            ['v'] = Vector3.One,
            ['l'] = Host.NewTable(),
            ['?'] = null,
        };

    [Fact]
    public void Scripts_reach_every_listed_name()
    {
        var missing = new List<string>();
        int asked = 0;
        foreach (string line in File.ReadLines(Path.Combine(AppContext.BaseDirectory, "client/script-names.txt")))
        {
            if (line.StartsWith('#'))
                continue;

            // The first colon followed by a space ends the class name; a colon that marks a
            // reflected name comes later. A line without this separator, even an empty one, makes
            // the slice below throw.
            int colon = line.IndexOf(": ", StringComparison.Ordinal);
            string type = line[..colon];
            foreach (string name in line[(colon + 2)..].Split(' '))
            {
                asked++;
                if (Lacks(type, name) is { } what)
                    missing.Add($"{type}: {name}: {what}");
            }
        }
        // Guards against a list that is empty or cut short, which would otherwise pass with
        // nothing missing.
        Assert.True(asked > 10_000, $"only {asked} names were asked for");
        Assert.True(missing.Count == 0, string.Join('\n', missing));
    }

    [Theory]
    [InlineData("Bottle", "sName", "there is no such class")]
    [InlineData("LogMgr", "nFilters", "there is no such field")]
    [InlineData("LogMgr", "LOG_UI=", "it cannot be written")]
    [InlineData("ScriptMgr", "mLS:", "there is no such field")]
    [InlineData("ScriptMgr.ScriptLogger", "Log", "there is no such field")]
    [InlineData("LogMgr", "Lag(ns)", "there is no such operation")]
    [InlineData("LogMgr", "Log(nsbb)", "it takes other arguments")]
    [InlineData("LogMgr", "Log(sn)", "it takes other arguments")]
    public void A_listed_name_that_scripts_cannot_reach_is_reported_with_the_reason(
        string type,
        string listed,
        string reason
    ) => Assert.Equal(reason, Lacks(type, listed));

    /// <summary>Why scripts cannot reach the member as it is listed; null if they can.</summary>
    string? Lacks(string typeName, string listed)
    {
        if (LuaTypes.Find(typeName) is not { } type)
            return "there is no such class";

        // Cuts the mark off: "Log(nsbb)", "mLS:" and "LOG_UI=" become "Log", "mLS" and "LOG_UI".
        string name = listed.Split('(', ':', '=')[0];
        var seen = ScriptClass.Of(type);
        var member = seen.Find(name, isStatic: false) ?? seen.Find(name, isStatic: true);
        if (listed.Contains('('))
        {
            if (member?.Method == null)
                return "there is no such operation";

            // For "Log(nsbb)" this is "nsbb". A listed "*" accepts whatever the method takes.
            string arguments = listed[(name.Length + 1)..^1];
            bool fits = arguments == "*" || member.Declarations.OfType<MethodBase>().Any(m => Takes(m, arguments));
            return fits ? null : "it takes other arguments";
        }

        // A constant counts as readable even without a reader. A method that is listed without
        // brackets has none and ends here too.
        if (member is null or { IsConstant: false, Reader: null })
            return "there is no such field";
        if (listed.EndsWith('=') && member.Writer == null)
            return "it cannot be written";
        return listed.Contains(':') && !IsReflected(type, name) ? "ReflectionUtils does not find it" : null;
    }

    bool Takes(MethodBase method, string arguments)
    {
        // Out parameters are not passed by scripts, so they are left out before letters and
        // parameters are paired.
        var parameters = method.GetParameters().Where(parameter => !parameter.IsOut).ToList();
        // Parameters beyond the listed letters must be optional or able to hold null; a required
        // int, for example, rules the overload out.
        bool restCanBeLeftOut = parameters
            .Skip(arguments.Length)
            .All(p => p.IsOptional || !p.ParameterType.IsValueType);
        return arguments.Length <= parameters.Count
            && restCanBeLeftOut
            && arguments.Zip(parameters).All(pair => kinds[pair.First] is not { } value || Fits(value, pair.Second));
    }

    /// <summary>
    /// Tries the host's own conversion of the example value; a thrown exception means that the
    /// argument does not fit.
    /// </summary>
    static bool Fits(object value, ParameterInfo parameter) =>
        Record.Exception(() => Host.Fit(value, MemberBinder.GivenAs(parameter))) == null;

    static bool IsReflected(Type type, string name)
    {
        if (ReflectionUtils.TypeHasStaticField(type, name))
            return true;

        // Instance fields are looked up on an object, so an abstract class is stood for by the
        // first concrete type derived from it. The object is made without running a constructor,
        // which would need arguments and could have effects.
        var made = LuaTypes.All.First(t => t.IsAssignableTo(type) && !t.IsAbstract);
        return ReflectionUtils.ObjectHasField(RuntimeHelpers.GetUninitializedObject(made), name);
    }
}
