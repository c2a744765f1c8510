namespace Orvel.Showcase;

/// <summary>Headings of characters, in degrees.</summary>
static class Facing
{
    public const float Right = 90;
    public const float Left = 270;
}
