namespace Vorn;

/// <summary>
/// How a sprite covers its rectangle: stretched, with borders that keep their size, only in part, or again and again.
/// </summary>
public enum ImageKind
{
    Simple,
    Sliced,
    Filled,
    Tiled,
}
