/*
 * Holds the colours that the drawing code shares, each built once from a 0xRRGGBB number by Hex.
 */
namespace Orvel.Packing;

/// <summary>The game's colours: fired clay against dusk and embers.</summary>
public static class Palette
{
    public static readonly Color Ink = Hex(0x1B1E26);
    public static readonly Color Paper = Hex(0xF4EBDD);
    public static readonly Color Bone = Hex(0xFFF6E6);
    public static readonly Color Clay = Hex(0xC4633C);
    public static readonly Color PaleClay = Hex(0xE59A6B);
    public static readonly Color Ember = Hex(0xF2793A);
    public static readonly Color Flame = Hex(0xFFC65A);
    public static readonly Color Vermilion = Hex(0xD23A2E);
    public static readonly Color Glaze = Hex(0x3FB8A8);
    public static readonly Color DeepGlaze = Hex(0x1C6570);
    public static readonly Color Celadon = Hex(0xA9D3BE);
    public static readonly Color Night = Hex(0x24314F);
    public static readonly Color Dusk = Hex(0x5A4C78);
    public static readonly Color Wood = Hex(0x6E4A33);
    public static readonly Color Straw = Hex(0xD9B36C);
    public static readonly Color Stone = Hex(0x8B8B88);
    public static readonly Color Moss = Hex(0x6F8B52);
    public static readonly Color Skin = Hex(0xEFC19B);

    /// <summary>
    /// Splits the number into red, green and blue from 0 to 1. Clay, 0xC4633C, gives 196, 99 and 60
    /// over 255, about 0.77, 0.39 and 0.24. Red is shifted but not masked, so the number must stay
    /// within 24 bits.
    /// </summary>
    static Color Hex(int rgb) => new((rgb >> 16) / 255f, (rgb >> 8 & 255) / 255f, (rgb & 255) / 255f);
}
