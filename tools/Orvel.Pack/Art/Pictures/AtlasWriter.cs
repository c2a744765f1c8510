/*
 * Collects painters under sprite names, packs them in rows on one RGBA sheet and describes their
 * places in JSON. Add only stores a sprite; ToBytes does the layout, copies the pixels and bundles
 * sheet and list. Places are kept in the order of adding, though the packing visits the sprites by
 * height.
 */
using System.Text.Json.Nodes;

namespace Orvel.Packing;

/// <summary>Lays pictures side by side on one sheet.</summary>
sealed class AtlasWriter(string name, int fine)
{
    const int Gap = 4;
    readonly int Width = fine > 1 ? 2048 : 1024;

    readonly List<(string Name, Painter Picture, Vector4 Border)> sprites = [];

    /// <summary>
    /// The border is the same on all four sides and is multiplied by fine, to count pixels of the
    /// sheet as the rectangles do.
    /// </summary>
    public void Add(string sprite, Painter picture, float border = 0) =>
        sprites.Add((sprite, picture, new Vector4(border * fine)));

    /// <summary>A bundle with the sheet, and with the list of its sprites and their rectangles.</summary>
    public byte[] ToBytes()
    {
        var places = new (int X, int Y)[sprites.Count];
        int x = Gap,
            y = Gap,
            row = 0;
        // Tallest first, so the first picture of a row sets its height and the lower ones waste
        // little space beneath it.
        foreach (int i in Enumerable.Range(0, sprites.Count).OrderByDescending(i => sprites[i].Picture.PixelHeight))
        {
            var picture = sprites[i].Picture;
            // Pictures 128 wide on a sheet of 2048 go fifteen to a row: a sixteenth would begin at
            // 1984 and need 2116.
            if (x + picture.PixelWidth + Gap > Width)
                (x, y, row) = (Gap, y + row + Gap, 0);
            places[i] = (x, y);
            x += picture.PixelWidth + Gap;
            row = Math.Max(row, picture.PixelHeight);
        }

        // Rounds up to a multiple of 4, so 133 becomes 136.
        int height = (y + row + Gap + 3) / 4 * 4;
        byte[] bytes = new byte[Width * height * 4];
        var list = new JsonObject();
        for (int i = 0; i < sprites.Count; i++)
        {
            var (sprite, picture, border) = sprites[i];
            picture.CopyTo(bytes, Width * 4, places[i].X, places[i].Y);
            list[sprite] = new JsonObject
            {
                ["rect"] = new JsonArray(places[i].X, places[i].Y, picture.PixelWidth, picture.PixelHeight),
            };
            if (border != default)
                list[sprite]!["border"] = new JsonArray(border.X, border.Y, border.Z, border.W);
        }
        var atlas = new JsonObject
        {
            ["texture"] = "#sheet",
            ["pixelsPerUnit"] = fine,
            ["sprites"] = list,
        };
        return new BundleWriter()
            .Add("sheet.png", new Texture(Width, height, bytes).ToPng())
            .Add(name + ".atlas.json", atlas.ToJsonString())
            .ToBytes();
    }
}
