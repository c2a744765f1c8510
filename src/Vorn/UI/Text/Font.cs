namespace Vorn;

/// <summary>A chain of font files: the own one, then the first of the system that has the missing glyph.</summary>
public sealed class Font : Asset;
