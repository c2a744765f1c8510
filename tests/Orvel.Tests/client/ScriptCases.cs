namespace Orvel.Tests;

/// <summary>The base of tests whose cases are a script and what it answers.</summary>
public abstract class ScriptCases : ContentState
{
    protected ScriptCases() => Lua("for name, class in pairs(ScriptInterface) do _G[name] = class end");

    protected static void Give(string name, object value) => ScriptMgr.Instance.env.Globals.Set(name, value);

    /// <summary>The answers are compared as one text, with spaces between them.</summary>
    protected void Check(string source, string expected)
    {
        object?[] answers = ScriptMgr.Instance.env.Run(source, "case");
        Assert.Equal(expected, string.Join(' ', answers.Select(answer => answer ?? "nil")));
        Assert.Empty(log.Errors);
    }
}
