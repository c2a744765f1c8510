namespace Orvel.Packing;

/// <summary>The game's colours: fired clay against dusk and embers.</summary>
public static class Palette
{
    public static readonly Color
        Ink = Hex(0x1B1E26), Paper = Hex(0xF4EBDD), Bone = Hex(0xFFF6E6), Clay = Hex(0xC4633C), PaleClay = Hex(0xE59A6B),
        Ember = Hex(0xF2793A), Flame = Hex(0xFFC65A), Vermilion = Hex(0xD23A2E), Glaze = Hex(0x3FB8A8), DeepGlaze = Hex(0x1C6570), Celadon = Hex(0xA9D3BE),
        Night = Hex(0x24314F), Dusk = Hex(0x5A4C78), Wood = Hex(0x6E4A33), Straw = Hex(0xD9B36C), Stone = Hex(0x8B8B88),
        Moss = Hex(0x6F8B52), Skin = Hex(0xEFC19B);

    static Color Hex(int rgb) => new((rgb >> 16) / 255f, (rgb >> 8 & 255) / 255f, (rgb & 255) / 255f);
}
