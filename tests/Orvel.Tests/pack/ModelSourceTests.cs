/*
 * Packs a small game whose model names a picture by a URI instead of holding it, and checks what
 * becomes of that picture. Model writes the GLB with the URI under test, the tests put a picture
 * in its place or leave it out, and Pack returns the complaints. Where packing succeeds, the
 * bundle is opened again and a pixel of the texture is read.
 */
using System.Runtime.InteropServices;
using Orvel.Packing;
using SharpGLTF.Memory;
using SharpGLTF.Schema2;
using Node = Vorn.Node;
using Texture = Vorn.Texture;

namespace Orvel.Tests;

/// <summary>Models whose pictures lie outside of the GLB.</summary>
public sealed class ModelSourceTests : IDisposable
{
    const string Folder = "player/playernpc301";

    readonly SmallGame game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData("Textures/colour%20map.png", $"{Folder}/Textures/colour map.png")]
    [InlineData("../../object/Texture/map.png", "object/Texture/map.png")]
    public void A_picture_beside_a_model_is_packed_into_it_and_anew_when_it_changes(string uri, string file)
    {
        Model(uri);
        Directory.CreateDirectory(Path.GetDirectoryName(game.PathOf(file))!);
        // The second round changes only the picture and leaves the GLB alone. It finds 160 only if
        // the packer makes the bundle anew for a changed picture.
        foreach (byte grey in new byte[] { 80, 160 })
        {
            File.WriteAllBytes(game.PathOf(file), new Texture(1, 1, [grey, grey, grey, 255]).ToPng());
            Assert.Empty(game.Pack());

            using var engine = new Engine(new EngineOptions());
            byte[] bundle = File.ReadAllBytes(game.Packed($"{Plan.Bundles}{Folder}.bytes"));
            var robot = Bundle.Open(bundle, "npc")!.Load<Node>("robot")!;
            Assert.Equal(grey, robot.Below<MeshRenderer>()!.Shared!.MainTexture!.Pixels![0]);
        }
        // Now the picture lies directly beside the model, where the URI does not point. The
        // complaint must name the place that the URI leads to, so a search by file name alone
        // would fail the test.
        File.Move(game.PathOf(file), game.PathOf($"{Folder}/{Path.GetFileName(file)}"));
        Assert.Equal([$"{Folder}/robot.glb: there is no {file}, which it uses"], game.Pack());
    }

    /// <summary>
    /// Relative URIs start from the model's folder, two levels deep: "../../ids.tsv" is still in
    /// the content, while a third step up leaves it. "%2e%2e" is an escaped "..", and the complaint
    /// repeats the URI as it was written.
    /// </summary>
    [Theory]
    [InlineData("map.png", $"{Folder}/robot.glb: there is no {Folder}/map.png, which it uses")]
    [InlineData("../../../map.png", $"{Folder}/robot.glb: its picture ../../../map.png lies outside of the content")]
    [InlineData(
        "%2e%2e/../../map.png",
        $"{Folder}/robot.glb: its picture %2e%2e/../../map.png lies outside of the content"
    )]
    [InlineData("/etc/hosts", $"{Folder}/robot.glb: its picture /etc/hosts lies outside of the content")]
    [InlineData("map%00.png", $"{Folder}/robot.glb: its picture map%00.png lies outside of the content")]
    [InlineData("../../ids.tsv", "ids.tsv: neither a PNG nor a JPG")]
    public void A_picture_that_cannot_go_into_its_model_is_named(string uri, string complaint)
    {
        Model(uri);
        Assert.Equal([complaint], game.Pack());
    }

    /// <summary>Adds a triangle that names its picture so.</summary>
    void Model(string uri)
    {
        var source = ModelRoot.CreateModel();
        var material = source.CreateMaterial("skin");
        material.InitializePBRMetallicRoughness();
        // Any picture will do, as its bytes do not reach the GLB. It only gives the material an
        // image to refer to.
        var picture = source.UseImage(File.ReadAllBytes(game.PathOf("object/Texture/yard.png")));
        material.FindChannel("BaseColor")!.Value.SetTexture(0, picture);
        var body = source.UseScene(0).CreateNode("body");
        body.Mesh = source.CreateMesh("body");
        var part = body.Mesh.CreatePrimitive();
        part.Material = material;
        var corners = source.CreateAccessor();
        // Nine floats make the three corners (0, 0, 0), (1, 0, 0) and (0, 1, 0).
        byte[] places = MemoryMarshal.AsBytes<float>([0, 0, 0, 1, 0, 0, 0, 1, 0]).ToArray();
        corners.SetVertexData(source.UseBufferView(places), 0, 3, new AttributeFormat(DimensionType.VEC3));
        part.SetVertexAccessor("POSITION", corners);
        Directory.CreateDirectory(game.PathOf(Folder));
        // The callback writes no file and only returns the URI, which goes into the GLB as it is.
        source.SaveGLB(
            game.PathOf($"{Folder}/robot.glb"),
            new WriteSettings { ImageWriting = ResourceWriteMode.SatelliteFile, ImageWriteCallback = (_, _, _) => uri }
        );
    }
}
