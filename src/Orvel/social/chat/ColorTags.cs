using System.Text;
using System.Text.RegularExpressions;

namespace Orvel;

/// <summary>
/// Handles the colour tags that a <see cref="Label"/> understands: removes them from players' texts, and closes them in
/// texts that are cut.
/// </summary>
static partial class ColorTags
{
    const string Close = "</color>";

    [GeneratedRegex("<color=#[^<>]*>|</color>")]
    private static partial Regex Tag();

    /// <summary>Takes all colour tags out, so that a player cannot make his line look like the system's.</summary>
    public static string Remove(string text)
    {
        string plain = Tag().Replace(text, "");

        // Taking one tag out may have joined the halves of another.
        return Tag().IsMatch(plain) ? plain.Replace('<', '＜') : plain;
    }

    /// <summary>
    /// Cuts the text after this many visible characters, closes all open tags and adds "..". A short text stays as it
    /// is.
    /// </summary>
    public static string Shorten(string text, int visible)
    {
        var cut = new StringBuilder();
        int open = 0;
        for (int at = 0; at < text.Length; )
        {
            if (text[at] == '<' && Tag().Match(text, at) is { Success: true } tag && tag.Index == at)
            {
                open = tag.Value == Close ? Math.Max(0, open - 1) : open + 1;
                cut.Append(tag.Value);
                at += tag.Length;
                continue;
            }

            if (visible <= 0)
                return cut.Insert(cut.Length, Close, open).Append("..").ToString();

            int length = char.IsSurrogatePair(text, at) ? 2 : 1;
            cut.Append(text, at, length);
            at += length;
            visible--;
        }

        return text;
    }
}
