/*
 * Registers three font file endings; a .ttc collection yields its first face.
 */
namespace Vorn;

internal static partial class AssetKinds
{
    static partial void AddFonts()
    {
        foreach (string ending in (string[])[".ttf", ".otf", ".ttc"])
            Add<Font>(ending, file => new(file.Name, file.Bytes));
    }
}
