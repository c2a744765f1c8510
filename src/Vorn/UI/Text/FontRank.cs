using System.Buffers.Binary;

namespace Vorn;

/// <summary>
/// How well a face suits the game's texts. The lowest rank is tried first. Of two ranks, the first value that differs
/// decides.
/// </summary>
/// <param name="IsStyled">Bold, slanted, narrow or the like.</param>
/// <param name="IsHalf">Lacks Chinese or Latin, so that a line would be drawn with two fonts.</param>
/// <param name="Foreignness">
/// 0 for letter forms made for Simplified Chinese, 1 for a face that only claims to serve Simplified Chinese, 2 for all
/// others.
/// </param>
/// <param name="WeightOff">How much bolder or lighter than normal, on a scale where bold is 300 off.</param>
/// <param name="IsOrnate">Whether the face may have serifs.</param>
readonly record struct FontRank(bool IsStyled, bool IsHalf, int Foreignness, int WeightOff, bool IsOrnate)
{
    const int NormalWeight = 400;
    const int SimplifiedCodePage = 1 << 18;
    const int SimplifiedLanguage = 0x804;
    const int Windows = 3;

    /// <summary>
    /// Ranks a face by its tables "head", "OS/2" and "name". The latter two may be missing or cut.
    /// </summary>
    public static FontRank Of(bool hasBoth, ReadOnlySpan<byte> head, ReadOnlySpan<byte> style, ReadOnlySpan<byte> names)
    {
        bool isStyled = Short(head, 44) != 0;
        int weight = style.Length < 6 ? NormalWeight : Short(style, 4);
        bool servesSimplified =
            style.Length >= 82 && (BinaryPrimitives.ReadInt32BigEndian(style[78..]) & SimplifiedCodePage) != 0;
        int foreignness =
            !servesSimplified ? 2
            : IsNamedIn(names, SimplifiedLanguage) ? 0
            : 1;
        // In a Latin text face (2), the serif styles 11 to 15 have no serifs.
        bool isSans = style.Length >= 34 && style[32] == 2 && style[33] is >= 11 and <= 15;
        return new(isStyled, !hasBoth, foreignness, Math.Abs(weight - NormalWeight), !isSans);
    }

    public int CompareTo(FontRank other) => Parts.CompareTo(other.Parts);

    (bool, bool, int, int, bool) Parts => (IsStyled, IsHalf, Foreignness, WeightOff, IsOrnate);

    /// <summary>
    /// Whether the face has a name in that language. The faces of a large family all say that they serve every country;
    /// only such a name shows for which country each is made.
    /// </summary>
    static bool IsNamedIn(ReadOnlySpan<byte> names, int language)
    {
        int count = names.Length < 6 ? 0 : Math.Min(Short(names, 2), (names.Length - 6) / 12);
        for (int i = 0; i < count; i++)
        {
            var name = names[(6 + i * 12)..];
            if (Short(name, 0) == Windows && Short(name, 4) == language)
                return true;
        }
        return false;
    }

    static int Short(ReadOnlySpan<byte> from, int at) => BinaryPrimitives.ReadUInt16BigEndian(from[at..]);
}
