using System.Text.RegularExpressions;
using Orvel.Desktop;
using Vorn.Lua;

namespace Orvel.Showcase;

/// <summary>
/// Runs the Lua examples of the pages in the lobby, then enters Practice for those that wait for a battle. An example
/// that states its output, in comments that begin with "-->", must print exactly that.
/// </summary>
sealed partial class PagesLeg : Leg
{
    static readonly string[] pages = ["README.md", "docs/scripting.md"];

    const int Coins = 501001;

    /// <summary>Seconds after each example, for its delayed calls.</summary>
    const float Settling = 1;

    /// <param name="Place">The page and the line on which the example begins.</param>
    /// <param name="Source">Its Lua.</param>
    sealed record Example(string Place, string Source)
    {
        public string[] Stated { get; } = [.. StatedLine.Matches(Source).Select(line => line.Groups[1].Value)];
        public List<string> Printed { get; } = [];
    }

    [GeneratedRegex(@"^```lua\n(.*?)^```", RegexOptions.Multiline | RegexOptions.Singleline)]
    private static partial Regex LuaBlock { get; }

    [GeneratedRegex("--> (.*)")]
    private static partial Regex StatedLine { get; }

    public override string Language => Game.Chinese;

    public override IEnumerable<object> Play()
    {
        List<Example> examples = [.. pages.SelectMany(ExamplesOf)];
        Check(examples.Any(example => example.Stated.Length > 0), "the pages have examples that state their output");

        yield return LogIn();
        yield return HaveItem(Coins, 100);
        foreach (Example example in examples)
        {
            Run(example);
            yield return Answered();
            yield return Pause(Settling);
        }

        yield return EnterStage(Practice);
        foreach (Example example in examples.Where(example => example.Stated.Length > 0))
            Check(
                example.Printed.SequenceEqual(example.Stated),
                $"{example.Place} prints [{string.Join(", ", example.Stated)}], "
                    + $"and not [{string.Join(", ", example.Printed)}]"
            );
    }

    static IEnumerable<Example> ExamplesOf(string page)
    {
        string text = File.ReadAllText(Path.Combine(GameEngine.FindContent(), "../..", page));
        foreach (Match block in LuaBlock.Matches(text))
        {
            int line = text.AsSpan(0, block.Index).Count('\n') + 1;
            yield return new Example($"{page}:{line}", block.Groups[1].Value);
        }
    }

    /// <summary>Gives the example a "print" of its own, which also catches what it prints in later frames.</summary>
    static void Run(Example example)
    {
        LuaHost lua = ScriptMgr.Instance.env;
        string mark = example.Place + "\t";
        Action<string>? others = lua.Print;
        lua.Print = line =>
        {
            if (line.StartsWith(mark, StringComparison.Ordinal))
                example.Printed.Add(line[mark.Length..].Replace('\t', ' '));
            else
                others?.Invoke(line);
        };
        lua.Run($"local print = function(...) print('{example.Place}', ...) end {example.Source}", example.Place);
    }
}
