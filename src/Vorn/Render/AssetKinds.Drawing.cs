/*
 * Registers the readers of drawing assets by file ending; the shader reader also fetches source
 * text from assets beside the file.
 */
namespace Vorn;

static partial class AssetKinds
{
    static partial void AddDrawing()
    {
        Add(".png", PictureOf, anyThread: true);
        Add(".jpg", PictureOf, anyThread: true);
        Add(
            ".shader.json",
            file =>
                ShaderFile.Read(
                    System.Text.Encoding.UTF8.GetString(file.Bytes),
                    source => SourceBeside(file, source),
                    file.Place
                )
        );
        Add(".mat.json", MaterialFile.Read);
        Add(".target.json", RenderTextureFile.Read);
        Add(".atlas.json", AtlasFile.Read);
    }

    static Texture PictureOf(AssetFile file) => Texture.Decode(file.Bytes, file.Name);

    /// <summary>
    /// The ending is cut off before the lookup, so "glow.txt" is sought as "glow". An asset that is
    /// absent or holds no text throws.
    /// </summary>
    static string SourceBeside(AssetFile file, string source) =>
        (file.Beside(Path.GetFileNameWithoutExtension(source), typeof(TextAsset)) as TextAsset)?.Text
        ?? throw new FormatException($"there is no {source} beside it");
}
