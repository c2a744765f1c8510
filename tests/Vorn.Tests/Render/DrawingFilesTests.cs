/*
 * Checks that render textures, materials and atlases are built from JSON files in a bundle, with
 * references such as "#tile" resolved to other files of the same bundle. The tests pack their
 * files in memory, load them by name without the ending, and compare the result with the numbers
 * in the JSON. Bad entries are expected to give null or be left out, with one line in Log that
 * names them.
 */
using System.IO.Compression;
using System.Text;

namespace Vorn.Tests;

public class DrawingFilesTests : World
{
    static Bundle Pack(params (string Name, byte[] Bytes)[] files)
    {
        var pack = new MemoryStream();
        // The archive must be disposed before the bytes are taken, since only then is the
        // directory of the zip written; each entry is closed before the next is opened.
        using (var zip = new ZipArchive(pack, ZipArchiveMode.Create, true))
            foreach (var (name, bytes) in files)
            {
                using var into = zip.CreateEntry(name).Open();
                into.Write(bytes);
            }
        return Bundle.Open(pack.ToArray(), "pack")!;
    }

    [Fact]
    public void A_render_texture_file_gives_one_texture_to_all_who_name_it_and_may_follow_the_window()
    {
        // The longer name is needed because Pack alone would mean the method of this class.
        var pack = Tests.Pack.Open(
            ("half.target.json", """{ "screen": 0.5, "depth": 24 }"""),
            ("fixed.target.json", """{ "width": 64, "height": 32, "halfFloat": true }"""),
            ("none.target.json", """{ "width": 0, "height": 32 }"""),
            (
                "mirror.node.json",
                """
                { "name": "mirror", "components": [
                  { "type": "Camera", "Target": "#half" }, { "type": "RawImage", "Texture": "#half" } ] }
                """
            )
        );
        var mirror = Node.Spawn(pack.Load<Node>("mirror"))!;
        var half = mirror.Get<Camera>()!.Target!;
        Assert.Same(half, mirror.Get<RawImage>()!.Texture);
        Assert.Equal((960, 540, 24), (half.Width, half.Height, half.DepthBits));

        ((NullPlatform)Engine.Platform).Width = 800;
        var small = pack.Load<RenderTexture>("fixed")!;
        // The texture was loaded before the window changed, yet it follows at once and without a
        // step: 0.5 * 800 = 400.
        Assert.Equal(400, half.Width);
        Assert.Equal((64, 32, true), (small.Width, small.Height, small.HalfFloat));
        Assert.Null(pack.Load<RenderTexture>("none"));
        Assert.Contains("none.target.json", Assert.Single(Log));
    }

    [Fact]
    public void A_material_file_finds_its_shader_and_textures_and_logs_a_missing_one()
    {
        // The file names its shader only by text, so the shader has to be registered before the
        // material is loaded.
        Shader.Register(new Shader("Glass", 3000).Declare("_Color", Color.White));
        var pack = Pack(
            ("tile.png", new Texture(8, 4, new byte[128]).ToPng()),
            (
                "glass.mat.json",
                Encoding.UTF8.GetBytes(
                    """
                    { "shader": "Glass", "queue": 3010, "properties": { "_Color": "#FF000080", "_Power": 2.5, "_Place": [1, 2, 3, 4] },
                      "textures": { "_MainTex": "#tile", "_Other": "#lost" } }
                    """
                )
            )
        );

        var glass = pack.Load<Material>("glass")!;
        Assert.Equal("Glass", glass.Shader!.Name);
        Assert.Equal(3010, glass.Queue);
        Assert.Equal(2.5f, glass.GetFloat(Shader.Id("_Power")));
        Assert.Equal(new Vector4(1, 2, 3, 4), glass.GetVector(Shader.Id("_Place")));
        // The last two digits are the alpha: hexadecimal 80 is 128, out of 255.
        Assert.Equal(new Color(1, 0, 0, 128 / 255f), glass.GetColor(Shader.Id("_Color")));
        Assert.Same(pack.Load<Texture>("tile"), glass.MainTexture);
        Assert.Contains("_Other", Assert.Single(Log));
    }

    [Fact]
    public void An_atlas_file_cuts_its_texture_into_sprites_and_logs_one_that_does_not_fit()
    {
        var pack = Pack(
            ("tile.png", new Texture(8, 4, new byte[128]).ToPng()),
            (
                "ui.atlas.json",
                Encoding.UTF8.GetBytes(
                    """
                    { "texture": "#tile", "pixelsPerUnit": 2, "sprites": {
                      "bar": { "rect": [4, 0, 4, 2], "border": [1, 0, 1, 0] }, "wide": { "rect": [4, 0, 5, 2] } } }
                    """
                )
            )
        );
        var atlas = pack.Load<Atlas>("ui")!;
        var bar = atlas.Get("bar")!;
        // Pixels become shares of the 8 by 4 texture: 4 / 8, 0 / 4, 4 / 8 and 2 / 4. The sprite
        // "wide" would end at 4 + 5 = 9, beyond the width of 8, so it alone is refused.
        Assert.Equal(new Rect(0.5f, 0, 0.5f, 0.5f), bar.Uv);
        Assert.Equal(2, bar.PixelsPerUnit);
        Assert.Equal(new Vector4(1, 0, 1, 0), bar.Border);
        Assert.Null(atlas.Get("wide"));
        Assert.Contains("wide", Assert.Single(Log));
    }
}
