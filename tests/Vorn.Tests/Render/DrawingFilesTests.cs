using System.IO.Compression;
using System.Text;

namespace Vorn.Tests;

public class DrawingFilesTests : World
{
    static Bundle Pack(params (string Name, byte[] Bytes)[] files)
    {
        var pack = new MemoryStream();
        using (var zip = new ZipArchive(pack, ZipArchiveMode.Create, true))
            foreach (var (name, bytes) in files)
            {
                using var into = zip.CreateEntry(name).Open();
                into.Write(bytes);
            }
        return Bundle.Open(pack.ToArray(), "pack")!;
    }

    [Fact]
    public void A_described_render_texture_is_one_picture_for_all_and_may_follow_the_window()
    {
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
        Assert.Equal((400, 64, 32, true), (half.Width, small.Width, small.Height, small.HalfFloat));
        Assert.Null(pack.Load<RenderTexture>("none"));
        Assert.Contains("none.target.json", Assert.Single(Log));
    }

    [Fact]
    public void Materials_and_atlases_find_their_textures_and_bad_parts_cost_a_line_each()
    {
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
            ),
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

        var glass = pack.Load<Material>("glass")!;
        Assert.Equal(
            ("Glass", 3010, 2.5f, new Vector4(1, 2, 3, 4)),
            (glass.Shader!.Name, glass.Queue, glass.GetFloat(Shader.Id("_Power")), glass.GetVector(Shader.Id("_Place")))
        );
        Assert.Equal(new Color(1, 0, 0, 128 / 255f), glass.GetColor(Shader.Id("_Color")));
        Assert.Same(pack.Load<Texture>("tile"), glass.MainTexture);
        Assert.Contains("_Other", Assert.Single(Log));

        var atlas = pack.Load<Atlas>("ui")!;
        var bar = atlas.Get("bar")!;
        Assert.Equal((0.5f, 0f, 0.5f, 0.5f, 2f), (bar.Uv.X, bar.Uv.Y, bar.Uv.Width, bar.Uv.Height, bar.PixelsPerUnit));
        Assert.Equal(new Vector4(1, 0, 1, 0), bar.Border);
        Assert.Null(atlas.Get("wide"));
        Assert.Contains("wide", Log[^1]);
    }
}
