namespace Orvel.Packing;

/// <summary>
/// The bones of a fighter. Except for those that dangle, all bodies have the same bones in the same order, only of
/// different lengths. So a clip made for one body moves any other. Clips turn bones. They change the position only of
/// "Body", which stands on the floor and carries the whole figure.
/// </summary>
sealed class BodyPlan
{
    public readonly record struct Bone(string Name, int Parent, Vector3 Offset);

    /// <summary>The height of the hips. All heights and lengths here are in metres.</summary>
    public float Hips { get; init; } = 0.86f;
    public float HipWidth { get; init; } = 0.11f;
    public float Thigh { get; init; } = 0.4f;
    public float Shin { get; init; } = 0.38f;
    public float Spine { get; init; } = 0.12f;
    public float Chest { get; init; } = 0.22f;
    public float Neck { get; init; } = 0.16f;
    public float Head { get; init; } = 0.04f;
    public Vector3 Shoulder { get; init; } = new(0.23f, 0.1f, 0);
    public float Arm { get; init; } = 0.28f;
    public float Fore { get; init; } = 0.26f;

    /// <summary>How high the hips are when the body lies on its back.</summary>
    public float Lying { get; init; } = 0.17f;

    /// <summary>
    /// The length of the legs, as a multiple of the default. <see cref="Pose.Fit"/> uses it to scale poses that are
    /// written for default legs.
    /// </summary>
    public float Step => (Thigh + Shin) / 0.78f;

    /// <summary>
    /// Half the trunk's depth, with some room. What dangles is kept at least this far from the trunk's axis.
    /// </summary>
    public float Girth { get; init; } = 0.2f;

    /// <summary>
    /// The bones that hang on the body and swing by themselves, each with its parent and the offset from that. In a
    /// chain, each bone ends where the next begins.
    /// </summary>
    public (string Name, string Parent, Vector3 Offset)[] Dangles { get; init; } = [];

    /// <summary>The offset from the last bone of a chain to the chain's end.</summary>
    public Vector3 DangleEnd { get; init; } = new(0, -0.25f, 0);

    public float AnkleHeight => Hips - Thigh - Shin;

    List<Bone>? bones;

    public IReadOnlyList<Bone> Bones => bones ??= Make();

    public int IndexOf(string name)
    {
        for (int i = 0; i < Bones.Count; i++)
            if (Bones[i].Name == name)
                return i;
        throw new ArgumentException($"no bone {name}");
    }

    /// <summary>The position of a bone in the figure when no bone is turned.</summary>
    public Vector3 Rest(int bone) => bone < 0 ? default : Bones[bone].Offset + Rest(Bones[bone].Parent);

    /// <summary>The path by which clips find a bone: the names from the first bone down to it.</summary>
    public string PathOf(int bone) =>
        Bones[bone].Parent < 0 ? Bones[bone].Name : $"{PathOf(Bones[bone].Parent)}/{Bones[bone].Name}";

    List<Bone> Make()
    {
        var made = new List<Bone>();
        void Add(string name, string parent, Vector3 offset) =>
            made.Add(new(name, made.FindIndex(b => b.Name == parent), offset));
        Add("Bip001", "", default);
        Add("Body", "Bip001", default);
        Add("Pelvis", "Body", new(0, Hips, 0));
        Add("Spine", "Pelvis", new(0, Spine, 0));
        Add("Chest", "Spine", new(0, Chest, 0));
        Add("Neck", "Chest", new(0, Neck, 0));
        Add("Head", "Neck", new(0, Head, 0));
        foreach (var (side, x) in new[] { ("L", -1f), ("R", 1f) })
        {
            Add("Arm" + side, "Chest", Shoulder with { X = Shoulder.X * x });
            Add("Fore" + side, "Arm" + side, new(0, -Arm, 0));
            Add("Hand" + side, "Fore" + side, new(0, -Fore, 0));
        }
        foreach (var (side, x) in new[] { ("L", -1f), ("R", 1f) })
        {
            Add("Thigh" + side, "Pelvis", new(HipWidth * x, 0, 0));
            Add("Shin" + side, "Thigh" + side, new(0, -Thigh, 0));
            Add("Foot" + side, "Shin" + side, new(0, -Shin, 0));
        }
        foreach (var (name, parent, offset) in Dangles)
            Add(name, parent, offset);
        return made;
    }

    /// <summary>The bones as nodes below a root of that name.</summary>
    public Node Build(string name, out Node[] nodes)
    {
        var root = new Node(name);
        _ = new Node("motion", root);
        nodes = new Node[Bones.Count];
        for (int i = 0; i < nodes.Length; i++)
            nodes[i] = new Node(Bones[i].Name, Bones[i].Parent < 0 ? root : nodes[Bones[i].Parent])
            {
                LocalPosition = Bones[i].Offset,
            };
        return root;
    }
}
