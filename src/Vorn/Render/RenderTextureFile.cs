using System.Text.Json;

namespace Vorn;

/// <summary>
/// Reads a ".target.json": either "width" and "height" in pixels, or "screen", the size as a fraction of the game's
/// picture; "depth" in bits, if solid things are drawn into it; "halfFloat". All references to one file get the same
/// <see cref="RenderTexture"/>, so an image can show what a camera draws.
/// </summary>
static class RenderTextureFile
{
    public static RenderTexture Read(AssetFile file)
    {
        using var json = JsonDocument.Parse(file.Bytes);
        var all = json.RootElement;
        var values = new DataValues(file, []);
        float share = values.Need(all, "screen", 0f);
        int width = values.Need(all, "width", 0);
        int height = values.Need(all, "height", 0);
        int depth = values.Need(all, "depth", 0);
        bool halfFloat = values.Need(all, "halfFloat", false);

        bool hasSize = width is > 0 and <= Texture.MaxSize && height is > 0 and <= Texture.MaxSize;
        if (share <= 0 && !hasSize)
            throw new FormatException($"expected \"screen\", or \"width\" and \"height\" from 1 to {Texture.MaxSize}");

        var made = share > 0 ? RenderTexture.OfScreen(share, depth, halfFloat) : new(width, height, depth, halfFloat);
        made.Name = file.Name;
        return made;
    }
}
