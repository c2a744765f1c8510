using System.Text;

namespace Vorn.Lua;

/// <summary>
/// Caches short ASCII texts from Lua as C# strings, since scripts pass the same few names in every frame.
/// </summary>
static class RecentTexts
{
    const int LongestName = 32;

    /// <summary>By hash. A new text replaces the one in its slot.</summary>
    static readonly string?[] slots = new string?[1024];

    public static string Of(ReadOnlySpan<byte> utf8)
    {
        if (utf8.Length > LongestName)
            return Encoding.UTF8.GetString(utf8);

        var hash = new HashCode();
        hash.AddBytes(utf8);
        int slot = hash.ToHashCode() & (slots.Length - 1);
        if (slots[slot] is { } known && Ascii.Equals(utf8, known))
            return known;

        string text = Encoding.UTF8.GetString(utf8);
        slots[slot] = text;
        return text;
    }
}
