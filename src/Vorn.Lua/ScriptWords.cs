namespace Vorn.Lua;

/// <summary>
/// All words of the scripts that were loaded: a member that none of them names is not worth binding ahead.
/// </summary>
static class ScriptWords
{
    static readonly HashSet<string> words = [];

    public static void Add(string source)
    {
        var known = words.GetAlternateLookup<ReadOnlySpan<char>>();
        int start = 0;
        for (int i = 0; i <= source.Length; i++)
        {
            if (i < source.Length && (char.IsAsciiLetterOrDigit(source[i]) || source[i] == '_'))
                continue;

            if (i > start)
                known.Add(source.AsSpan(start, i - start));
            start = i + 1;
        }
    }

    /// <summary>Whether the scripts contain this name, also with one leading underscore more or less.</summary>
    public static bool Mentions(string member) =>
        words.Contains(member) || words.Contains(member.StartsWith('_') ? member[1..] : "_" + member);
}
