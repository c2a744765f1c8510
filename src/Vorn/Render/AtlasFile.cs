using System.Text.Json;

namespace Vorn;

/// <summary>
/// Reads an ".atlas.json": "texture" (a reference), "pixelsPerUnit" (else 1) and "sprites" by name, each with its
/// "rect" in pixels from the lower left (x, y, width, height) and, if it can be stretched, its "border" (left, bottom,
/// right, top).
/// </summary>
static class AtlasFile
{
    public static Atlas Read(AssetFile file)
    {
        using var json = JsonDocument.Parse(file.Bytes);
        var all = json.RootElement;
        var values = new DataValues(file, []);
        var texture = values.Need<Texture>(all, "texture");
        float perUnit = values.Read<float>(all, "pixelsPerUnit");
        var atlas = new Atlas(texture) { Name = file.Name };
        foreach (var sprite in all.GetProperty("sprites").EnumerateObject())
        {
            var rect = values.Read<Rect>(sprite.Value, "rect");
            if (
                rect.X < 0
                || rect.Y < 0
                || rect.Width <= 0
                || rect.Height <= 0
                || rect.Right > texture.Width
                || rect.Top > texture.Height
            )
                Report.Error(
                    $"{file.Place}: the rect of {sprite.Name} is not inside the texture of {texture.Width} x {texture.Height}"
                );
            else
                atlas.Add(
                    new Sprite(
                        sprite.Name,
                        texture,
                        rect,
                        values.Read<Vector4>(sprite.Value, "border"),
                        perUnit > 0 ? perUnit : 1
                    )
                );
        }
        return atlas;
    }
}
