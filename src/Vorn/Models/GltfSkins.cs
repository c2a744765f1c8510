using SharpGLTF.Schema2;

namespace Vorn;

/// <summary>The bones of a glTF skin, and how much each vertex of a mesh follows them.</summary>
internal static class GltfSkins
{
    /// <summary>As many as the shaders have room for.</summary>
    const int MaxBones = 128;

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

    internal static void Bind(SkinRenderer renderer, Skin skin, Dictionary<SharpGLTF.Schema2.Node, Node> nodes)
    {
        int count = skin.JointsCount;
        if (count > MaxBones)
            throw new InvalidDataException($"skin '{skin.Name}' has {count} bones, {MaxBones} is the most");

        Check(renderer.Mesh!, skin);
        var bones = new Node?[count];
        var binds = new Matrix4x4[count];
        for (int i = 0; i < count; i++)
        {
            var (joint, bind) = skin.GetJoint(i);
            bones[i] = nodes.GetValueOrDefault(joint);
            binds[i] = GltfSpace.Mirror(bind);
        }
        renderer.Bones = bones;
        renderer.Mesh!.BindPoses = binds;
        renderer.RootBone = skin.Skeleton is { } top && nodes.TryGetValue(top, out var root) ? root : Highest(bones);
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
