/*
 * Tests how GltfReader turns GLB files into nodes, skins, clips, meshes and materials. Post builds
 * a small skinned model and passes it through GltfWriter, so those tests check writer and reader
 * as a pair. Other tests build their models with SharpGLTF, using Triangle, Floats, Indices and
 * View to turn plain arrays into accessors, so that a mistake shared by writer and reader cannot
 * cancel itself out. The refusal test lays out the bytes of a GLB by hand, and the bundle test
 * reads models by way of Bundle. A read result starts with the root node, and the tests pick
 * assets from the rest by type.
 */
using System.Runtime.InteropServices;
using System.Text;
using System.Text.Json.Nodes;
using SharpGLTF.Memory;
using SharpGLTF.Schema2;

namespace Vorn.Tests;

public class GltfTests : World
{
    /// <summary>
    /// Both compression cases of the refusal test have to end in exactly this message.
    /// </summary>
    const string Compressed = "it is compressed: export the model again without compression";

    /// <summary>
    /// A post with a bone for each half. In the clip "nod" the upper half leans to the right; in "hop" the whole post
    /// hops.
    /// </summary>
    static byte[] Post(float lean = 30)
    {
        var root = new Node("post", null, dormant: true);
        var lower = new Node("Bip001", root, dormant: true) { LocalPosition = new(0.5f, 0, 0) };
        // Because of this turn the bind pose is more than an offset: bind matrices and bone
        // transforms cancel each other in the round trip only if both carry the rotation alike.
        var upper = new Node("Head", lower, dormant: true)
        {
            LocalPosition = new(0, 1, 0),
            LocalRotation = Num.Euler(0, 20, 0),
        };
        // The third vertex follows both bones by half. In the low-detail mesh it follows the upper
        // bone alone and lies at x = 0.5 instead of 1, so a test can tell the two meshes apart.
        var mesh = new Mesh
        {
            Name = "body",
            Vertices = [new(0, 0, 0), new(0, 2, 0), new(1, 2, 0)],
            Normals = [-Vector3.UnitZ, -Vector3.UnitZ, -Vector3.UnitZ],
            Uvs = [new(0, 0), new(0, 1), new(1, 1)],
            Colors = [Color.White, new(1, 0.5f, 0), new(0, 0, 1, 0.5f)],
            Triangles = [0, 1, 2],
            BoneIndices = [new(0), new(1, 0, 0, 0), new(1, 0, 0, 0)],
            BoneWeights = [Vector4.UnitX, Vector4.UnitX, new(0.5f, 0.5f, 0, 0)],
            LowDetail = new Mesh
            {
                Vertices = [new(0, 0, 0), new(0, 2, 0), new(0.5f, 2, 0)],
                Triangles = [0, 1, 2],
                BoneIndices = [new(0), new(1, 0, 0, 0), new(1, 0, 0, 0)],
                BoneWeights = [Vector4.UnitX, Vector4.UnitX, Vector4.UnitX],
            },
            LowDetailError = 0.5f,
        };
        var skin = new Node("skin", root, dormant: true).Add<SkinRenderer>();
        skin.Mesh = mesh;
        // This order is the numbering that BoneIndices refer to: 0 is Bip001 and 1 is Head.
        skin.Bind(lower, upper);
        skin.Shared = new Material((Shader?)null) { Name = "toon" };

        // 0.48 seconds at 50 frames a second are 24 frames. The last key lies at 0.2, so the
        // length cannot be worked out from the keys and has to survive the file by itself.
        var nod = new Clip("nod", 0.48f, 50, ClipEnd.Loop);
        nod.Add(
            "Bip001/Head",
            TrackKind.Rotation,
            [0, 0.2f],
            [Quaternion.Identity.AsVector4(), Num.Euler(0, 0, -lean).AsVector4()]
        );
        nod.AddEvent(0.1f, "OnStep", "soft");
        var hop = new Clip("hop", 1, 50);
        // Positions in a track replace that of the bone rather than add to it, so both keys repeat
        // the bone's own x of 0.5.
        hop.Add("Bip001", TrackKind.Position, [0, 0.5f], [new(0.5f, 0, 0, 0), new(0.5f, 1, 3, 0)], steps: true);
        return GltfWriter.Write(root, nod, hop);
    }

    [Fact]
    public void A_skinned_model_comes_back_as_it_was_written()
    {
        var toon = new Material((Shader?)null) { Name = "toon" };
        // The last argument finds a material by the name that the file gives. What it returns is
        // used as that very object, and on null the renderer gets a material made from the file.
        var file = GltfReader.Read(Post(), "2010", name => name == "toon" ? toon : null);
        var model = (Node)file[0];
        Assert.False(model.IsLive);
        // The clips come before the two meshes. The low-detail mesh was written without a name and
        // comes back with the name of the mesh it belongs to.
        Assert.Equal("nod hop body body", string.Join(' ', file.OfType<Asset>().Select(a => a.Name)));

        var skin = model.Below<SkinRenderer>()!;
        Assert.Same(toon, skin.Shared);
        Assert.Equal("Bip001 Head", string.Join(' ', skin.Bones.Select(b => b!.Name)));
        Assert.Equal("Bip001", skin.RootBone!.Name);
        var mesh = skin.Mesh!;
        Near(new(1, 2, 0), mesh.Vertices[2]);
        Assert.Equal([0, 1, 2], mesh.Triangles);
        // Exact comparison works here because 0 and 1 stay the same between linear and screen
        // colours, and alpha is not converted. A green of 0.5 does go through the curve and needs
        // a tolerance.
        Assert.Equal((new Vector2(1, 1), new Color(0, 0, 1, 0.5f)), (mesh.Uvs[2], mesh.Colors[2]));
        Assert.Equal(0.5f, mesh.Colors[1].G, 0.0001f);
        Near(new(0.5f, 1, 0), model.Find("Bip001/Head")!.Position);
        // The low-detail mesh may be reached only through LowDetail of the full one. If it came
        // back as a node with a renderer of its own, the post would be drawn twice.
        var renderers = new List<Renderer>();
        model.AllBelow(renderers);
        Assert.Same(skin, Assert.Single(renderers));
        Near(new(0.5f, 2, 0), mesh.LowDetail!.Vertices[2]);
        Assert.Equal(0.5f, mesh.LowDetailError);
        Assert.Equal([0, 1, 1], mesh.LowDetail.BoneIndices.Select(bone => bone.X));

        // Nothing has moved since the skin was bound, so the matrix of each bone must leave the
        // vertices where they are. That also makes it enough to try the first bone of each vertex.
        var bones = skin.PoseBones()!;
        for (int i = 0; i < 3; i++)
            Near(mesh.Vertices[i], Vector3.Transform(mesh.Vertices[i], bones[(int)mesh.BoneIndices[i].X]));
    }

    [Fact]
    public void The_clips_of_a_model_come_back_as_they_were_written()
    {
        var model = (Node)GltfReader.Read(Post(), "2010")[0];
        var skin = model.Below<SkinRenderer>()!;
        var player = model.Get<ClipPlayer>()!;
        Assert.Equal("nod hop", string.Join(' ', player.Clips.Select(c => c.Name)));
        var nod = player.Find("nod")!;
        Assert.Equal(50, nod.Clip.Rate);
        Assert.Equal(0.48f, nod.Clip.Length);
        Assert.Equal(ClipEnd.Loop, nod.Clip.End);
        Assert.Equal("OnStep", nod.Clip.Events[0].Method);
        // Frame 10 at 50 frames a second is 0.2 seconds, the time of the second key, so the full
        // lean applies. No call of Play is needed, since the first clip is on from the start.
        nod.Time = 10 / nod.Clip.Rate;
        player.Sample();
        // Leaning 30 degrees to the right moves the top by sin 30° towards +x.
        Assert.True(Vector3.Transform(Vector3.UnitY, model.Find("Bip001/Head")!.Rotation).X > 0.49f);
        player.Play("hop");
        // Stepped keys hold their value until the next one is reached, so 0.49 still shows the
        // first key. Blending would have lifted the bone to y = 0.98 by then.
        player.Find("hop")!.Time = 0.49f;
        player.Sample();
        Near(new(0.5f, 0, 0), skin.Bones[0]!.Position);
        player.Find("hop")!.Time = 0.5f;
        player.Sample();
        Near(new(0.5f, 1, 3), skin.Bones[0]!.Position);
    }

    /// <summary>
    /// Going from one handedness to the other mirrors x. Positions change the sign of x, a turn of
    /// -90 degrees about y becomes +90, and the corners of triangles have to change their order.
    /// </summary>
    [Fact]
    public void A_right_handed_model_file_is_read_into_our_left_handed_space()
    {
        // Written without our writer: a triangle that faces +z, counter-clockwise, on a node at x = -1, which is our
        // right.
        var source = ModelRoot.CreateModel();
        var node = source.UseScene(0).CreateNode("n");
        node.LocalTransform = new(
            Vector3.One,
            Quaternion.CreateFromAxisAngle(Vector3.UnitY, -MathF.PI / 2),
            new(-1, 2, 3)
        );
        node.Mesh = source.CreateMesh("m");
        var triangle = node.Mesh.CreatePrimitive();
        triangle.SetVertexAccessor("POSITION", Floats(source, 3, 0, 0, 0, 1, 0, 0, 0, 1, 0));
        // Extras can hold any JSON value, so the reader must get past an array where it might look
        // for an object.
        triangle.Extras = new JsonArray("a tool's own remark");
        // Each call of View hands over a new array, but a GLB has room for only one binary chunk.
        // The buffers are therefore joined before the model is written.
        source.MergeBuffers();

        var file = GltfReader.Read([.. source.WriteGLB()], "tri");
        var read = ((Node)file[0]).Find("n")!;
        Near(new(1, 2, 3), read.Position);
        Near(Vector3.UnitX, read.Forward); // to the right, which is +90 degrees in our space
        Near(new(0, 90, 0), read.LocalEuler);
        var mesh = read.Get<MeshRenderer>()!.Mesh!;
        // Mirrored in x, the corners are (0, 0, 0), (-1, 0, 0) and (0, 1, 0), and their cross
        // product points to -z. It points to +z only if the reader reverses their order as well.
        var (a, b, c) = (
            mesh.Vertices[mesh.Triangles[0]],
            mesh.Vertices[mesh.Triangles[1]],
            mesh.Vertices[mesh.Triangles[2]]
        );
        Near(Vector3.UnitZ, Vector3.Cross(b - a, c - a));
    }

    [Theory]
    [InlineData(TextureWrapMode.REPEAT, true)]
    [InlineData(TextureWrapMode.CLAMP_TO_EDGE, false)]
    public void Textures_tile_and_repeat_as_the_model_file_says_even_in_a_material_of_our_own(
        TextureWrapMode edges,
        bool repeats
    )
    {
        var brick = new Texture(1, 1, [200, 80, 40, 255]);
        var source = ModelRoot.CreateModel();
        // "ours" and "sill" share a texture. It has to repeat as soon as one of them needs that; the sill never does.
        string[] names = ["own", "ours", "sill"];
        foreach (string name in names)
        {
            var part = Triangle(source, name);
            part.SetVertexAccessor("TEXCOORD_0", Floats(source, 2, 0, 1, 1, 1, 0, 0));
            var color = part.Material.FindChannel("BaseColor")!.Value;
            var own = name == "sill" ? TextureWrapMode.CLAMP_TO_EDGE : edges;
            color.SetTexture(0, source.UseImage(new(brick.ToPng())), ws: own, wt: own);
            color.SetTransform(new(0.5f, 0), new(4, 2));
        }
        source.MergeBuffers();

        // Two of the three names lead to this one material, while "own" gets null and so tests the
        // material that the reader makes from the file.
        var ours = new Material((Shader?)null) { MainTexture = brick };
        var file = GltfReader.Read([.. source.WriteGLB()], "wall", name => name == "own" ? null : ours);
        foreach (string name in names)
        {
            var wall = ((Node)file[0]).Find(name)!.Get<MeshRenderer>()!;
            Assert.Equal(repeats, wall.Shared!.MainTexture!.Repeats);
            // Each coordinate of the file is multiplied by (4, 2), then moved by (0.5, 0). The file counts y from the
            // top of the picture, we from the bottom: y becomes 1 - 2 * y.
            var lie = wall.Mesh!.Vertices.Zip(wall.Mesh.Uvs)
                .ToDictionary(corner => corner.First, corner => corner.Second);
            // At the origin (0, 1) becomes (0.5, 2) and then (0.5, -1). Corners are looked up by
            // position, so the order in which the reader stores them does not matter; the file's
            // corner at x = 1 is found at -1.
            Assert.Equal(
                (new Vector2(0.5f, -1), new Vector2(4.5f, -1), new Vector2(0.5f, 1)),
                (lie[Vector3.Zero], lie[-Vector3.UnitX], lie[Vector3.UnitY])
            );
        }
    }

    /// <summary>
    /// In the third case the texture names set 0, but its transform names set 1, and the transform
    /// wins. The second set fills LightUvs in all cases, whichever set the texture uses.
    /// </summary>
    [Theory]
    [InlineData(0, null, 0.25f)]
    [InlineData(1, null, 0.75f)]
    [InlineData(0, 1, 0.75f)]
    public void A_texture_lies_where_the_set_of_coordinates_that_it_names_has_it(int set, int? replacement, float x)
    {
        var source = ModelRoot.CreateModel();
        var part = Triangle(source, "wall");
        part.SetVertexAccessor("NORMAL", Floats(source, 3, 0, 0, 1, 0, 0, 1, 0, 0, 1));
        part.SetVertexAccessor("TEXCOORD_0", Floats(source, 2, 0.25f, 1, 0.25f, 1, 0.25f, 1));
        part.SetVertexAccessor("TEXCOORD_1", Floats(source, 2, 0.75f, 1, 0.75f, 1, 0.75f, 1));
        var color = part.Material.FindChannel("BaseColor")!.Value;
        color.SetTexture(set, source.UseImage(new(new Texture(1, 1, [200, 80, 40, 255]).ToPng())));
        if (replacement != null)
            color.SetTransform(default, Vector2.One, 0, replacement);
        source.MergeBuffers();

        var mesh = GltfReader.Read([.. source.WriteGLB()], "wall").OfType<Mesh>().Single();
        // The file's y of 1 is the bottom of the picture, which is 0 for us.
        Assert.Equal((new Vector2(x, 0), new Vector2(0.75f, 0)), (mesh.Uvs[0], mesh.LightUvs[0]));
    }

    [Fact]
    public void Of_a_WebP_picture_with_a_PNG_as_its_fallback_the_PNG_is_read()
    {
        var source = ModelRoot.CreateModel();
        var part = Triangle(source, "wall");
        var webp = source.UseImage(new("RIFF\u001a\0\0\0WEBPVP8L\u000d\0\0\0/\0\0\0\0"u8.ToArray()));
        var png = source.UseImage(new(new Texture(1, 1, [200, 80, 40, 255]).ToPng()));
        // The first image is the preferred one and the second its fallback. A red of 200 in the
        // result can only come from the PNG.
        part.Material.FindChannel("BaseColor")!.Value.SetTexture(0, webp, png);
        source.MergeBuffers();

        var read = ((Node)GltfReader.Read([.. source.WriteGLB()], "wall")[0]).Below<MeshRenderer>()!;
        Assert.Equal(200, read.Shared!.MainTexture!.Pixels![0]);
    }

    [Fact]
    public void A_model_file_without_normals_gets_flat_faces()
    {
        var source = ModelRoot.CreateModel();
        var roof = source.UseScene(0).CreateNode("roof");
        roof.Mesh = source.CreateMesh("roof");
        var part = roof.Mesh.CreatePrimitive();
        // Two faces that share their ridge, which runs along z.
        part.SetVertexAccessor("POSITION", Floats(source, 3, 0, 1, 0, 0, 1, 1, 1, 0, 0, -1, 0, 0));
        // Vertices 0 and 1 belong to both faces, but a vertex has room for only one normal. The
        // reader has to split them, so 4 vertices become 2 * 3 = 6.
        part.SetIndexAccessor(Indices(source, 0, 1, 2, 1, 0, 3));
        source.MergeBuffers();

        var mesh = GltfReader.Read([.. source.WriteGLB()], "roof").OfType<Mesh>().Single();
        Assert.Equal(6, mesh.Vertices.Length);
        for (int i = 0; i < 6; i++)
        {
            Vector3 outward = Vector3.Normalize(new(i < 3 ? -1 : 1, 1, 0)); // the file's right is our left
            Near(outward, mesh.Normals[i]);
        }
    }

    [Fact]
    public void Linear_colours_of_a_model_file_become_those_of_the_screen_and_alpha_stays()
    {
        // Half of the screen's brightness is 0.214 of its light, and a fiftieth is 0.00155.
        float[] linear = [0.2140411f, 0.00154799f, 1, 0.5f];
        var source = ModelRoot.CreateModel();
        var part = Triangle(source, "rat");
        part.SetVertexAccessor("COLOR_0", Floats(source, 4, [.. linear, .. linear, .. linear]));
        var color = part.Material.FindChannel("BaseColor")!.Value;
        color.Color = new(linear);
        source.MergeBuffers();

        var read = ((Node)GltfReader.Read([.. source.WriteGLB()], "rat")[0]).Below<MeshRenderer>()!;
        // The two values lie on different parts of the sRGB curve: 0.5 on the power part, 0.02 on
        // the straight part near black, where 0.00155 * 12.92 = 0.02. A plain power function would
        // miss the second.
        Vector4 expected = new(0.5f, 0.02f, 1, 0.5f);
        foreach (
            Vector4 actual in new[] { read.Shared!.GetVector(Shader.Id("_Color")), read.Mesh!.Colors[0].ToVector4() }
        )
            Assert.True(Vector4.Distance(expected, actual) < 0.0001f, $"{expected} is not {actual}");
    }

    [Fact]
    public void A_skin_with_too_many_bones_keeps_those_that_vertices_follow()
    {
        var source = ModelRoot.CreateModel();
        var scene = source.UseScene(0);
        // Each bone hangs on the one before.
        var bones = new List<SharpGLTF.Schema2.Node> { scene.CreateNode("b0") };
        while (bones.Count < 185)
            bones.Add(bones[^1].CreateNode($"b{bones.Count}"));
        var mesh = source.CreateMesh("body");
        var part = mesh.CreatePrimitive();
        part.SetVertexAccessor("POSITION", Floats(source, 3, 0, 0, 0, 1, 0, 0, 0, 1, 0));
        part.SetVertexAccessor("NORMAL", Floats(source, 3, 0, 0, 1, 0, 0, 1, 0, 0, 1));
        // Vertex 0 names bone 170 with a weight of 0, which does not count as following it. That
        // leaves 20, 150 and 184, which become 0, 1 and 2, so the pair (184, 150) of vertex 1
        // turns into (2, 1).
        var joints = source.CreateAccessor();
        joints.SetVertexData(
            View<byte>(source, [20, 170, 0, 0, 184, 150, 0, 0, 150, 20, 0, 0], BufferMode.ARRAY_BUFFER),
            0,
            3,
            new AttributeFormat(DimensionType.VEC4, EncodingType.UNSIGNED_BYTE)
        );
        part.SetVertexAccessor("JOINTS_0", joints);
        part.SetVertexAccessor("WEIGHTS_0", Floats(source, 4, 1, 0, 0, 0, 0.5f, 0.5f, 0, 0, 1, 0, 0, 0));
        // Both nodes use the same mesh, each with a skin of its own. The bone indices must be
        // renumbered only once, as a second pass would take the new numbers for old ones.
        foreach (string name in new[] { "twin", "other" })
        {
            var twin = scene.CreateNode(name);
            twin.Mesh = mesh;
            twin.Skin = source.CreateSkin();
            twin.Skin.BindJoints([.. bones]);
        }
        // No vertex follows this bone itself.
        source
            .CreateAnimation("rise")
            .CreateTranslationChannel(bones[100], new Dictionary<float, Vector3> { [0] = Vector3.UnitY });
        source.MergeBuffers();

        var model = (Node)GltfReader.Read([.. source.WriteGLB()], "knight")[0];
        model.Get<ClipPlayer>()!.Sample();
        foreach (string name in new[] { "twin", "other" })
        {
            var skin = model.Find(name)!.Get<SkinRenderer>()!;
            Assert.Equal("b20 b150 b184", string.Join(' ', skin.Bones.Select(bone => bone!.Name)));
            Assert.Equal([new(0), new(2, 1, 0, 0), new(1, 0, 0, 0)], skin.Mesh!.BoneIndices);
            // Bone b100 leaves the skin but has to stay in the tree, because b150 and b184 hang
            // below it and rise by 1 with it. Bone b20 is above it and stays at 0.
            Assert.Equal([0, 1, 1], skin.PoseBones()!.Select(bone => bone.Translation.Y));
        }
    }

    [Fact]
    public void A_model_clip_without_a_rate_has_50_frames_a_second_as_acts_do()
    {
        var source = ModelRoot.CreateModel();
        var roof = source.UseScene(0).CreateNode("roof");
        // A glTF animation stores its keys in seconds and has no frame rate, so the reader must
        // supply one.
        var sink = source.CreateAnimation("sink");
        sink.CreateTranslationChannel(roof, new Dictionary<float, Vector3> { [0] = default, [1] = -Vector3.UnitY });
        source.MergeBuffers();
        Assert.Equal(50, GltfReader.Read([.. source.WriteGLB()], "roof").OfType<Clip>().Single().Rate);
    }

    /// <summary>
    /// The second case merely lists its extension as used, and the advice about compression must
    /// still come before any complaint about the empty buffers. In the third the name has to be
    /// shown decoded, with a space for %20.
    /// </summary>
    [Theory]
    [InlineData(""" "extensionsRequired": ["KHR_draco_mesh_compression"] """, Compressed)]
    [InlineData(""" "extensionsUsed": ["EXT_meshopt_compression"], "buffers": [{}, {}] """, Compressed)]
    [InlineData(
        """ "buffers": [{ "byteLength": 9, "uri": "the%20robot.bin" }] """,
        "the robot.bin lies outside of the GLB: export the model again with all in one file"
    )]
    public void A_model_file_that_needs_another_export_is_refused_with_that_advice(string parts, string refusal)
    {
        string json = $$"""{ "asset": { "version": "2.0" }, {{parts}} }""";
        // A chunk in a GLB has a length that is a multiple of 4, and JSON is filled up with
        // spaces: 61 characters become 64. The text is plain ASCII, so characters and bytes count
        // the same.
        byte[] text = Encoding.UTF8.GetBytes(json.PadRight((json.Length + 3) / 4 * 4));
        // The 20 bytes are the 12 of the file's header and the 8 of the chunk's. AsBytes keeps the
        // byte order of the machine, which has to be little-endian to match the format.
        uint[] start = [0x46546C67, 2, (uint)text.Length + 20, (uint)text.Length, 0x4E4F534A];
        byte[] file = [.. MemoryMarshal.AsBytes<uint>(start), .. text];
        Assert.Equal(refusal, Assert.Throws<FormatException>(() => GltfReader.Read(file, "robot")).Message);
    }

    /// <summary>Adds a node with a triangle, which has a material of its own.</summary>
    static MeshPrimitive Triangle(ModelRoot source, string name)
    {
        // UseScene makes the scene on the first call and returns the same one later, so several
        // triangles end up in one scene.
        var node = source.UseScene(0).CreateNode(name);
        node.Mesh = source.CreateMesh(name);
        var part = node.Mesh.CreatePrimitive();
        part.SetVertexAccessor("POSITION", Floats(source, 3, 0, 0, 0, 1, 0, 0, 0, 1, 0));
        part.Material = source.CreateMaterial(name);
        // Without this the material has no BaseColor channel, and the callers that take the value
        // of FindChannel would throw.
        part.Material.InitializePBRMetallicRoughness();
        return part;
    }

    /// <summary>
    /// Takes the number of components in each element and derives the count: 9 values with 3 each
    /// make 3 vertices. Any number other than 2 or 3 is treated as 4.
    /// </summary>
    static Accessor Floats(ModelRoot source, int each, params float[] values)
    {
        var kind = each switch
        {
            2 => DimensionType.VEC2,
            3 => DimensionType.VEC3,
            _ => DimensionType.VEC4,
        };
        var accessor = source.CreateAccessor();
        accessor.SetVertexData(
            View(source, values, BufferMode.ARRAY_BUFFER),
            0,
            values.Length / each,
            new AttributeFormat(kind)
        );
        return accessor;
    }

    static Accessor Indices(ModelRoot source, params uint[] corners)
    {
        var accessor = source.CreateAccessor();
        var view = View(source, corners, BufferMode.ELEMENT_ARRAY_BUFFER);
        // The index type has to match the uint array, as the bytes are passed on unchanged.
        accessor.SetIndexData(view, 0, corners.Length, IndexEncodingType.UNSIGNED_INT);
        return accessor;
    }

    /// <summary>
    /// Copies the values into a byte array of their own; null takes its whole length and a stride
    /// of 0 means that elements are tightly packed.
    /// </summary>
    static BufferView View<T>(ModelRoot source, T[] values, BufferMode mode)
        where T : unmanaged => source.UseBufferView(MemoryMarshal.AsBytes<T>(values).ToArray(), 0, null, 0, mode);

    [Fact]
    public void A_model_in_a_bundle_brings_its_clips_and_each_fault_is_logged_with_its_file()
    {
        // The same bytes serve as two files, one loaded as a node and the other as a clip.
        byte[] good = Post();
        var bundle = Bundle.Open(
            Pack.Zip(
                ("post.glb", good),
                ("nod.glb", good),
                ("cut.glb", good[..(good.Length / 2)]),
                ("empty.glb", []),
                (
                    "hero.node.json",
                    """{ "name": "hero", "model": "#post", "at": { "Bip001/Head": { "nodes": [ { "name": "Hat" } ] } } }"""u8.ToArray()
                ),
                (
                    "ui.states.json",
                    """{ "states": [ { "name": "Show", "clip": "#nod" }, { "name": "Hide", "clip": "#none" } ] }"""u8.ToArray()
                )
            ),
            "b.bytes"
        )!;
        var hero = Node.Spawn(bundle.Load<Node>("hero"))!;
        Engine.Step(0.1f);
        Assert.NotNull(hero.Find("Bip001/Head/Hat"));
        // The skin must follow the bones of the spawned hero itself, the ones under which the hat
        // hangs.
        Assert.Same(hero.Find("Bip001/Head"), hero.Below<SkinRenderer>()!.Bones[1]);
        Assert.True(hero.Get<ClipPlayer>()!.Find("nod")!.On);
        Assert.Equal("nod", bundle.Load<Clip>("nod")!.Name);
        // The damaged files are in the bundle already, but a fault is logged only when its file is
        // asked for.
        Assert.Empty(Log);

        Assert.Null(bundle.Load<Node>("cut"));
        Assert.Null(bundle.Load<Node>("empty"));
        // The clip is one shared object, whether loaded directly or through the states. The
        // missing clip of "Hide" costs a line in the log, not the whole set of states.
        Assert.Same(bundle.Load<Clip>("nod"), bundle.Load<AnimatorStates>("ui")!.At(0).Clip);
        Assert.Equal(3, Log.Count);
        // The wording of the fault is left open, but it must follow the names of bundle and file
        // without a line break in between.
        Assert.Matches("^b.bytes: cut.glb: [^\n]+$", Log[0]);
        Assert.Matches("^b.bytes: empty.glb: [^\n]+$", Log[1]);
        Assert.Equal("b.bytes: ui.states.json: there is no clip #none", Log[2]);
    }

    /// <summary>
    /// Compares by distance, since turns and matrices leave rounding errors that exact equality
    /// would not forgive.
    /// </summary>
    static void Near(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < 0.001f, $"{expected} is not {actual}");
}
