using System.Text;

namespace Vorn;

/// <summary>The traits of characters that widths and line breaks depend on.</summary>
static class RuneTraits
{
    const string NeverFirst = "，。、；：？！）】》〉」』”’…—％·～,.;:?!)]}%»›ーぁぃぅぇぉっゃゅょァィゥェォッャュョ々";
    const string NeverLast = "（【《〈「『“‘＄￥([{$«‹";

    /// <summary>Whether the character is as wide as it is high, as Chinese, Japanese and Korean ones are.</summary>
    internal static bool IsWide(Rune rune) =>
        rune.Value
            is >= 0x1100
                and <= 0x115F
                or >= 0x2E80
                and <= 0xA4CF
                or >= 0xAC00
                and <= 0xD7A3
                or >= 0xF900
                and <= 0xFAFF
                or >= 0xFE30
                and <= 0xFE4F
                or >= 0xFF01
                and <= 0xFF60
                or >= 0xFFE0
                and <= 0xFFE6
                or >= 0x1F300
                and <= 0x1FAFF
                or >= 0x20000
                and <= 0x3FFFD;

    /// <summary>
    /// Whether the character is not drawn, such as a carriage return, or one that only changes how its neighbours look.
    /// </summary>
    internal static bool IsUnseen(Rune rune) =>
        rune.Value is '\r' or >= 0x200B and <= 0x200F or 0x2060 or 0xFEFF or >= 0xFE00 and <= 0xFE0F;

    /// <summary>Whether a line may end between two characters.</summary>
    internal static bool MayBreak(Rune before, Rune after)
    {
        if (after.Value == ' ')
            return false;
        if (before.Value == ' ')
            return true;
        if (Is(after, NeverFirst) || Is(before, NeverLast))
            return false;
        return IsWide(before) || IsWide(after) || (before.Value == '-' && Rune.IsLetter(after));
    }

    static bool Is(Rune rune, string any) => rune.IsBmp && any.Contains((char)rune.Value);
}
