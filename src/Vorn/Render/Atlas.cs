/*
 * Keeps sprites in a dictionary by exact, case-sensitive name; an unknown name gives null.
 */
namespace Vorn;

/// <summary>Sprites of one texture by name.</summary>
public sealed class Atlas(Texture texture) : Asset
{
    readonly Dictionary<string, Sprite> sprites = new(StringComparer.Ordinal);

    public Texture Texture { get; } = texture;
    public IReadOnlyCollection<Sprite> Sprites => sprites.Values;

    public Sprite? Get(string name) => sprites.GetValueOrDefault(name);

    /// <summary>
    /// A later sprite of the same name replaces the earlier one.
    /// </summary>
    public void Add(Sprite sprite) => sprites[sprite.Name] = sprite;
}
