using SharpGLTF.Schema2;

namespace Vorn;

/// <summary>The bones of a glTF skin, and how much each vertex of a mesh follows them.</summary>
internal sealed class GltfSkins(Dictionary<SharpGLTF.Schema2.Node, Node> nodes)
{
    /// <summary>As many as the shaders have room for.</summary>
    const int MaxBones = 128;

    /// <summary>
    /// For each mesh whose skin has more than <see cref="MaxBones"/> joints: the numbers of those that became bones.
    /// </summary>
    readonly Dictionary<Mesh, int[]> kept = [];

    internal static void ReadWeights(MeshPrimitive part, Mesh mesh)
    {
        if (
            part.GetVertexAccessor("JOINTS_0") is not { } joints
            || part.GetVertexAccessor("WEIGHTS_0") is not { } weights
        )
            return;

        mesh.BoneIndices = [.. joints.AsVector4Array()];
        mesh.BoneWeights = [.. weights.AsVector4Array()];
        foreach (ref var weight in mesh.BoneWeights.AsSpan())
        {
            float sum = weight.X + weight.Y + weight.Z + weight.W;
            weight = sum > 0 ? weight / sum : Vector4.UnitX;
        }
    }

    internal void Bind(SkinRenderer renderer, Skin skin)
    {
        Check(renderer.Mesh!, skin);
        int[] joints =
            skin.JointsCount > MaxBones ? KeepFollowed(renderer.Mesh!) : [.. Enumerable.Range(0, skin.JointsCount)];
        var bones = new Node?[joints.Length];
        var binds = new Matrix4x4[joints.Length];
        for (int i = 0; i < joints.Length; i++)
        {
            var (joint, bind) = skin.GetJoint(joints[i]);
            bones[i] = nodes.GetValueOrDefault(joint);
            binds[i] = GltfSpace.Mirror(bind);
        }
        renderer.Bones = bones;
        renderer.Mesh!.BindPoses = binds;
        renderer.RootBone = skin.Skeleton is { } top && nodes.TryGetValue(top, out var root) ? root : Highest(bones);
    }

    /// <summary>
    /// Leaves out the joints that no vertex follows, and numbers the others anew. A <see cref="Mesh.LowDetail"/> keeps
    /// the old numbers: only our own models have one, and they have fewer bones.
    /// </summary>
    int[] KeepFollowed(Mesh mesh)
    {
        if (kept.TryGetValue(mesh, out int[]? joints))
            return joints;

        var followed = new SortedSet<int>();
        for (int corner = 0; corner < mesh.BoneIndices.Length; corner++)
        for (int i = 0; i < 4; i++)
            if (mesh.BoneWeights[corner][i] > 0)
                followed.Add((int)mesh.BoneIndices[corner][i]);
        if (followed.Count > MaxBones)
            throw new InvalidDataException(
                $"mesh '{mesh.Name}' follows {followed.Count} bones, {MaxBones} is the most"
            );

        joints = [.. followed];
        // A joint that is named without a weight may have been left out. Any number will do for it.
        foreach (ref var corner in mesh.BoneIndices.AsSpan())
            for (int i = 0; i < 4; i++)
                corner[i] = Math.Max(0, Array.BinarySearch(joints, (int)corner[i]));
        kept.Add(mesh, joints);
        return joints;
    }

    internal static void Check(Mesh mesh, Skin skin)
    {
        foreach (var corner in mesh.BoneIndices)
            if (MathF.Max(MathF.Max(corner.X, corner.Y), MathF.Max(corner.Z, corner.W)) >= skin.JointsCount)
                throw new InvalidDataException(
                    $"mesh '{mesh.Name}' hangs on a bone that skin '{skin.Name}' does not have"
                );
    }

    static Node? Highest(Node?[] bones)
    {
        foreach (var bone in bones)
            if (bone != null && !bones.Contains(bone.Parent))
                return bone;
        return null;
    }
}
