namespace Vorn;

/// <summary>Draws a mesh whose vertices follow bones.</summary>
public sealed class SkinRenderer : Renderer
{
    Matrix4x4[] pose = [];

    [Data]
    public Mesh? Mesh { get; set; }

    [Data]
    public Node? RootBone { get; set; }

    [Data]
    public Node?[] Bones { get; set; } = [];

    /// <summary>
    /// Attaches the mesh to these bones: in their present pose it keeps its original shape. Set <see cref="Mesh"/>
    /// first.
    /// </summary>
    public void Bind(params Node[] bones)
    {
        Bones = bones;
        RootBone = bones.FirstOrDefault();
        if (Mesh is not null)
            Mesh.BindPoses = Array.ConvertAll(bones, bone => Node.ToWorld * bone.ToLocal);
    }

    /// <summary>The box around the bones in their present pose, with a margin that grows with the mesh.</summary>
    public override Box Bounds
    {
        get
        {
            if (Node is null || Mesh is null)
                return default;
            if (Bones.Length == 0)
                return base.Bounds;

            var reach = new Vector3(Mesh.Bounds.Size.Length() * 0.5f * Node.WorldScale.Length() / MathF.Sqrt(3));
            var box = new Box(new Vector3(float.MaxValue), new Vector3(float.MinValue));
            for (int i = 0; i < Bones.Length; i++)
            {
                if (!Bones[i].IsAlive())
                    continue;

                var at = Bones[i]!.Position;
                box.Min = Vector3.Min(box.Min, at);
                box.Max = Vector3.Max(box.Max, at);
            }
            return box.Min.X > box.Max.X ? base.Bounds : new Box(box.Min - reach * 0.5f, box.Max + reach * 0.5f);
        }
    }
    protected override Box LocalBounds => Mesh?.Bounds ?? default;

    internal override Mesh? MeshFor(Camera camera) => Mesh;

    internal override Matrix4x4[]? PoseBones()
    {
        if (Mesh is null || Bones.Length == 0)
            return null;

        if (pose.Length != Bones.Length)
            pose = new Matrix4x4[Bones.Length];
        var bind = Mesh.BindPoses;
        for (int i = 0; i < Bones.Length; i++)
        {
            var bone = Bones[i].IsAlive() ? Bones[i]!.ToWorld : Node.ToWorld;
            pose[i] = i < bind.Length ? bind[i] * bone : bone;
        }
        return pose;
    }
}
