/*
 * Copies a node tree and its clips into a SharpGLTF model and serialises that as one GLB. Write
 * drives it all: the constructor first creates a counterpart for each node below the root, then
 * attaches meshes, materials and skins, and only then are clips added, because skins and clip
 * tracks look up their nodes in the dictionary filled by the first pass. Geometry and keys pass
 * through GltfSpace on the way, so positions, rotations, bind poses and animation must keep using
 * the same mirroring.
 */
using System.Runtime.InteropServices;
using System.Text.Json.Nodes;
using SharpGLTF.Memory;
using SharpGLTF.Schema2;

namespace Vorn;

/// <summary>
/// Writes models and clips as glTF 2.0 binaries, for tools that make content. A file keeps the nodes below the root,
/// their meshes and skins, each material's name and whether it is transparent, and the clips. These may only move, turn
/// and scale nodes: any other track throws.
/// </summary>
public sealed class GltfWriter
{
    readonly ModelRoot model = ModelRoot.CreateModel();
    /// <summary>
    /// Counterpart of each node below the root. The root itself is never entered, so neither a bone
    /// nor a track can refer to it.
    /// </summary>
    readonly Dictionary<Node, SharpGLTF.Schema2.Node> nodes = [];
    readonly Dictionary<Material, SharpGLTF.Schema2.Material> materials = [];
    readonly Node root;

    /// <summary>Returns a file with the nodes below the root. Clips find their nodes by path.</summary>
    public static byte[] Write(Node root, params ReadOnlySpan<Clip> clips)
    {
        var writer = new GltfWriter(root);
        foreach (var clip in clips)
            writer.Add(clip);
        // View gives each array a buffer of its own, while a GLB has room for a single binary one,
        // so they are joined before writing.
        writer.model.MergeBuffers();
        return [.. writer.model.WriteGLB()];
    }

    /// <summary>
    /// The root only names the scene. Its own transform and components are not written, so its
    /// children end up placed relative to it.
    /// </summary>
    GltfWriter(Node root)
    {
        this.root = root;
        var scene = model.UseScene(root.Name);
        for (int i = 0; i < root.ChildCount; i++)
            Add(root.Child(i), scene.CreateNode(root.Child(i).Name));
        // Needs the finished dictionary: a skin's bones may sit anywhere in the tree, also after
        // the node that wears it.
        foreach (var (from, to) in nodes)
            AddMesh(from, to);
    }

    void Add(Node from, SharpGLTF.Schema2.Node to)
    {
        // Scale is copied as it is, since mirroring an axis does not change the factors along the
        // axes.
        to.LocalTransform = new(
            from.LocalScale,
            GltfSpace.Mirror(from.LocalRotation),
            GltfSpace.Mirror(from.LocalPosition)
        );
        nodes.Add(from, to);
        for (int i = 0; i < from.ChildCount; i++)
            Add(from.Child(i), to.CreateNode(from.Child(i).Name));
    }

    void AddMesh(Node from, SharpGLTF.Schema2.Node to)
    {
        for (int i = 0; i < from.ComponentCount; i++)
        {
            if (from.ComponentAt(i) is not Renderer renderer)
                continue;

            var skin = renderer as SkinRenderer;
            if ((skin?.Mesh ?? (renderer as MeshRenderer)?.Mesh) is not { } mesh)
                continue;

            // A glTF node holds one mesh, so further renderers on the same node add their
            // primitives to the mesh of the first, which also gives the name.
            to.Mesh ??= model.CreateMesh(mesh.Name);
            AddPart(to.Mesh.CreatePrimitive(), mesh, renderer.Shared);
            if (mesh.LowDetail != null)
            {
                var far = to.Mesh.CreatePrimitive();
                // This extra is what tells the low-detail primitive from the full one beside it in
                // the same mesh.
                far.Extras = new JsonObject { [GltfSpace.FarError] = mesh.LowDetailError };
                AddPart(far, mesh.LowDetail, renderer.Shared);
            }
            if (skin == null || to.Skin != null)
                continue;

            to.Skin = model.CreateSkin(mesh.Name);
            // Joint n pairs bone n with bind pose n. The order must stay, because the vertices
            // refer to joints by that number. A bone that is null or not below the root throws
            // here.
            to.Skin.BindJoints([
                .. skin.Bones.Select((bone, n) => (nodes[bone!], GltfSpace.Mirror(mesh.BindPoses[n]))),
            ]);
        }
    }

    void AddPart(MeshPrimitive part, Mesh mesh, Material? material)
    {
        Vertices(part, "POSITION", mesh.Vertices, GltfSpace.Mirror, DimensionType.VEC3);
        Vertices(part, "NORMAL", mesh.Normals, GltfSpace.Mirror, DimensionType.VEC3);
        Vertices(part, "TEXCOORD_0", mesh.Uvs, GltfSpace.Flip, DimensionType.VEC2);
        Vertices(part, "TEXCOORD_1", mesh.LightUvs, GltfSpace.Flip, DimensionType.VEC2);
        Vertices(part, "COLOR_0", mesh.Colors, GltfSpace.ToLight, DimensionType.VEC4);
        Vertices(part, "WEIGHTS_0", mesh.BoneWeights, w => w, DimensionType.VEC4);
        // Packs four indices into 64 bits, X lowest, which little-endian memory lays out as four
        // unsigned shorts in the order X, Y, Z, W. Indices (3, 1, 0, 0) give 3 + 65536 = 65539, or
        // the bytes 3 0 1 0 0 0 0 0.
        Vertices(
            part,
            "JOINTS_0",
            mesh.BoneIndices,
            v => (ushort)v.X | (ulong)(ushort)v.Y << 16 | (ulong)(ushort)v.Z << 32 | (ulong)(ushort)v.W << 48,
            DimensionType.VEC4,
            EncodingType.UNSIGNED_SHORT
        );

        uint[] corners = new uint[mesh.Triangles.Length];
        for (int i = 0; i + 2 < corners.Length; i += 3)
        {
            // Mirroring reverses the winding of a triangle, so two of its vertices change places.
            corners[i] = (uint)mesh.Triangles[i];
            corners[i + 1] = (uint)mesh.Triangles[i + 2];
            corners[i + 2] = (uint)mesh.Triangles[i + 1];
        }
        var order = model.CreateAccessor();
        order.SetIndexData(
            View(corners, BufferMode.ELEMENT_ARRAY_BUFFER),
            0,
            corners.Length,
            IndexEncodingType.UNSIGNED_INT
        );
        part.SetIndexAccessor(order);
        if (material != null)
            part.Material = MaterialOf(material);
    }

    void Vertices<TFrom, TTo>(
        MeshPrimitive part,
        string name,
        TFrom[] values,
        Func<TFrom, TTo> convert,
        DimensionType size,
        EncodingType encoding = EncodingType.FLOAT
    )
        where TTo : unmanaged
    {
        // An empty array means that the mesh lacks this attribute. It is left out, as glTF allows
        // no accessor without elements.
        if (values.Length == 0)
            return;

        var accessor = model.CreateAccessor();
        accessor.SetVertexData(
            View(Array.ConvertAll(values, v => convert(v)), BufferMode.ARRAY_BUFFER),
            0,
            values.Length,
            new AttributeFormat(size, encoding)
        );
        part.SetVertexAccessor(name, accessor);
    }

    BufferView View<T>(T[] values, BufferMode mode)
        where T : unmanaged => model.UseBufferView(MemoryMarshal.AsBytes<T>(values).ToArray(), 0, null, 0, mode);

    SharpGLTF.Schema2.Material MaterialOf(Material from)
    {
        // Parts with the same material share one entry in the file.
        if (materials.TryGetValue(from, out var to))
            return to;

        to = model.CreateMaterial(from.Name);
        to.InitializePBRMetallicRoughness();
        // Queues up to LastOpaque keep glTF's default alpha mode, which is opaque.
        if (from.Queue > Shader.LastOpaque)
            to.Alpha = AlphaMode.BLEND;
        return materials[from] = to;
    }

    void Add(Clip clip)
    {
        var to = model.CreateAnimation(clip.Name);
        // glTF has no fields for these values, so they travel as extras of the animation.
        to.Extras = new JsonObject
        {
            ["rate"] = clip.Rate,
            ["end"] = clip.End.ToString(),
            ["events"] = new JsonArray([
                .. clip.Events.Select(e => new JsonObject
                {
                    ["time"] = e.Time,
                    ["call"] = e.Method,
                    ["text"] = e.Text,
                }),
            ]),
        };
        foreach (var track in clip.Tracks.All)
        {
            if (root.Find(track.Path) is not { } target || !nodes.TryGetValue(target, out var node))
                throw new InvalidDataException(
                    $"clip '{clip.Name}' moves '{track.Path}', which '{root.Name}' does not have"
                );

            // The last argument of each channel asks for linear interpolation; a track with Steps
            // holds each value until the next key instead.
            if (track.Kind == TrackKind.Position)
                to.CreateTranslationChannel(
                    node,
                    Keys(clip, track, v => GltfSpace.Mirror(v.AsVector3())),
                    !track.Steps
                );
            else if (track.Kind == TrackKind.Scale)
                to.CreateScaleChannel(node, Keys(clip, track, v => v.AsVector3()), !track.Steps);
            else if (track.Kind == TrackKind.Rotation)
                to.CreateRotationChannel(
                    node,
                    Keys(clip, track, v => GltfSpace.Mirror(v.AsQuaternion())),
                    !track.Steps
                );
            else
                throw new InvalidDataException(
                    $"clip '{clip.Name}': a track of kind {track.Kind} has no place in this format"
                );
        }
    }

    /// <summary>
    /// Tracks share one array of values, in which this one's begin at First, one per key time. With
    /// First 8, times 0 and 0.5 and a clip length of 1, it reads values 8 and 9 and writes value 9
    /// again at 1. The track needs at least one key, and of two keys at the same time the later one
    /// stays.
    /// </summary>
    static Dictionary<float, T> Keys<T>(Clip clip, ClipTracks.Track track, Func<Vector4, T> convert)
    {
        var keys = new Dictionary<float, T>();
        var times = clip.Tracks.TimesOf(track);
        for (int i = 0; i < times.Length; i++)
            keys[times[i]] = convert(clip.Tracks.Values[track.First + i]);
        // In this format a clip ends with its last key, so the last value is repeated at the clip's end.
        if (times[^1] < clip.Length)
            keys[clip.Length] = convert(clip.Tracks.Values[track.First + times.Length - 1]);
        return keys;
    }
}
