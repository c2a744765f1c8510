using System.Text.Json;
using System.Text.Json.Nodes;

namespace Orvel.Packing;

/// <summary>A character model: its body, its measures, and what is put on its bones.</summary>
sealed record Fighter(string Model, float Height, float Radius, BodyPlan Plan, Action<Sculptor> Dress)
{
    /// <summary>
    /// The model's own tag points, besides those that all models have. One named "Grab" replaces the usual one.
    /// </summary>
    public (string Name, string Bone, Vector3 At)[] Tags { get; init; } = [];

    /// <summary>
    /// Whether the game looks for the model among those of the heroes. It does so for heroes, and for NPCs of the kind
    /// "npcp".
    /// </summary>
    public bool IsHeroModel { get; init; } = Model[0] == '1';

    /// <summary>
    /// The tolerance of the detailed mesh, in metres. It is less than half a pixel for a hero who is as high as a
    /// window of 1080 lines.
    /// </summary>
    const float NearError = 0.0007f;

    /// <summary>
    /// The tolerance of the mesh for figures further away, in metres. From a fight's usual camera it is less than a
    /// pixel in a window of 1080 lines.
    /// </summary>
    const float FarError = 0.004f;

    public static readonly string Material = """{ "shader": "Player/Toon" }""";

    /// <summary>
    /// A copy of the figure as another model, in tones from dark to light. Parts that glow keep their colour. Parts in
    /// <see cref="Palette.Flame"/> glow like embers.
    /// </summary>
    public Fighter Reglazed(string model, Color dark, Color light) =>
        this with
        {
            Model = model,
            Dress = sculptor =>
            {
                sculptor.Glazing = color =>
                    color.A < 1 ? color
                    : color == Palette.Flame ? Palette.Ember with { A = 0 }
                    : Color.Lerp(dark, light, (color.R + color.G + color.B) / 3);
                Dress(sculptor);
            },
        };

    /// <summary>The model's file: the bones, and a skinned mesh in two levels of detail.</summary>
    public byte[] ToGlb()
    {
        var root = Plan.Build(Model, out var bones);
        var skin = new Node("Skin", root).Add<SkinRenderer>()!;
        skin.Mesh = Sculpt(NearError);
        skin.Mesh.LowDetail = Sculpt(FarError);
        skin.Mesh.LowDetailError = FarError;
        skin.Shared = new Material((Shader?)null) { Name = "toon" };
        skin.Bind(bones);
        byte[] file = GltfWriter.Write(root);
        Engine.DestroyNow(root);
        return file;
    }

    Mesh Sculpt(float tolerance)
    {
        var sculptor = new Sculptor(Plan) { Tolerance = tolerance };
        Dress(sculptor);
        return sculptor.Build(Model);
    }

    /// <summary>The template of the model, with the points and values that the game needs.</summary>
    public byte[] ToTree()
    {
        var at = new JsonObject();
        JsonArray Place(string bone, string what)
        {
            string path = Plan.PathOf(Plan.IndexOf(bone));
            var place = at[path] as JsonObject;
            if (place == null)
                at[path] = place = new JsonObject();
            if (place[what] is not JsonArray list)
                place[what] = list = new JsonArray();
            return list;
        }
        void Tag(string name, string bone, Vector3 offset)
        {
            Place(bone, "nodes")
                .Add(
                    new JsonObject
                    {
                        ["name"] = "tag" + name,
                        ["pos"] = new JsonArray(offset.X, offset.Y, offset.Z),
                        ["components"] = new JsonArray(
                            new JsonObject { ["type"] = nameof(ModelTagPoint), ["sName"] = name }
                        ),
                    }
                );
        }
        float head = Height - Plan.Rest(Plan.IndexOf("Head")).Y;
        Tag("Head", "Head", new(0, head, 0));
        Tag("HeadCam", "Head", new(0.35f, head * 0.6f, 1.1f));
        Tag("RootEff", "Bip001", default);
        Tag("Pelvis", "Pelvis", default);
        if (!Array.Exists(Tags, tag => tag.Name == "Grab"))
            Tag("Grab", "Bip001", new(0, Height - 0.1f, 0));
        Tag("HandL", "HandL", default);
        Tag("HandR", "HandR", default);
        Tag("Muzzle", "Chest", new(0, 0.05f, Radius + 0.2f));
        foreach (var (name, bone, offset) in Tags)
            Tag(name, bone, offset);
        if (Plan.Dangles.Length > 0)
            Swing(Place);

        return JsonSerializer.SerializeToUtf8Bytes(
            new JsonObject
            {
                ["name"] = Model,
                ["model"] = $"#{Model}_m",
                ["layer"] = "Player",
                ["at"] = at,
                ["components"] = new JsonArray(
                    new JsonObject
                    {
                        ["type"] = nameof(PlayerModelInfo),
                        ["fRoleHeight"] = Height,
                        ["fRoleRadius"] = Radius,
                        ["trMotionRoot"] = "@motion",
                        ["trSkeletonRoot"] = "@Bip001",
                        ["trHitEffect"] = "@" + Plan.PathOf(Plan.IndexOf("Chest")),
                    }
                ),
            }
        );
    }

    /// <summary>
    /// Adds the physics that swings scarves and tails. Where the game does not use it, the clips move them.
    /// </summary>
    void Swing(Func<string, string, JsonArray> place)
    {
        place("Spine", "components")
            .Add(
                new JsonObject
                {
                    ["type"] = nameof(DrevinCapsuleCollider),
                    ["radius"] = Radius * 0.45f,
                    ["center0"] = new JsonArray(0, -0.25f, 0),
                    ["center1"] = new JsonArray(0, 0.35f, 0),
                }
            );
        foreach (var (name, parent, _) in Plan.Dangles)
        {
            if (Array.Exists(Plan.Dangles, bone => bone.Name == parent))
                continue;

            // Short chains, such as beards and aprons, are stiff. Long ones fly.
            bool isLong = Array.Exists(
                Plan.Dangles,
                bone => bone.Parent == name && Array.Exists(Plan.Dangles, next => next.Parent == bone.Name)
            );
            place(name, "components")
                .Add(
                    new JsonObject
                    {
                        ["type"] = nameof(DrevinDynamicBone),
                        ["gravity"] = new JsonArray(0, -9, 0),
                        ["damp"] = 0.06f,
                        ["stiffnessBend"] = isLong ? 0.004f : 0.08f,
                        ["basicRadius"] = 0.05f,
                        ["extraEndPointType"] = nameof(DrevinDynamicBone.ExtraEndParticle.Length),
                        ["extraEndPointDist"] = 0.2f,
                        ["colliders"] = new JsonArray("@" + Plan.PathOf(Plan.IndexOf("Spine"))),
                    }
                );
        }
    }
}
