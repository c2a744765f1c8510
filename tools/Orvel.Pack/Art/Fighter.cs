using System.Text.Json;
using System.Text.Json.Nodes;

namespace Orvel.Packing;

/// <summary>A character model: its body, its measures, and what is put on its bones.</summary>
sealed record Fighter(string Model, float Height, float Radius, BodyPlan Plan, Action<Sculptor> Dress)
{
    /// <summary>Tag points besides those that all have: name, bone, place.</summary>
    public (string Name, string Bone, Vector3 At)[] Tags { get; init; } = [];

    public static readonly string Material = """{ "shader": "Player/Toon" }""";

    /// <summary>Bones and one mesh.</summary>
    public byte[] ToGlb()
    {
        var root = Plan.Build(Model, out var bones);
        var sculptor = new Sculptor(Plan);
        Dress(sculptor);
        var skin = new Node("Skin", root).Add<SkinRenderer>()!;
        skin.Mesh = sculptor.Build(Model);
        skin.Shared = new Material((Shader?)null) { Name = "toon" };
        skin.Bind(bones);
        byte[] file = GltfWriter.Write(root);
        Engine.DestroyNow(root);
        return file;
    }

    /// <summary>The model with what the game asks of it.</summary>
    public byte[] ToTree()
    {
        var at = new JsonObject();
        void Tag(string name, string bone, Vector3 offset)
        {
            string path = Plan.PathOf(Plan.IndexOf(bone));
            if (at[path] is not JsonObject place) at[path] = place = new JsonObject { ["nodes"] = new JsonArray() };
            place["nodes"]!.AsArray().Add(new JsonObject
            {
                ["name"] = "tag" + name, ["pos"] = new JsonArray(offset.X, offset.Y, offset.Z),
                ["components"] = new JsonArray(new JsonObject { ["type"] = nameof(ModelTagPoint), ["sName"] = name }),
            });
        }
        float head = Height - Plan.Rest(Plan.IndexOf("Head")).Y;
        Tag("Head", "Head", new(0, head, 0));
        Tag("HeadCam", "Head", new(0.35f, head * 0.6f, 1.1f));
        Tag("RootEff", "Bip001", default);
        Tag("Pelvis", "Pelvis", default);
        Tag("Grab", "HandR", new(0, -0.1f, 0.1f));
        Tag("HandL", "HandL", default);
        Tag("HandR", "HandR", default);
        Tag("Muzzle", "Chest", new(0, 0.05f, Radius + 0.2f));
        foreach (var (name, bone, offset) in Tags) Tag(name, bone, offset);

        return JsonSerializer.SerializeToUtf8Bytes(new JsonObject
        {
            ["name"] = Model, ["model"] = $"#{Model}_m", ["layer"] = "Player", ["at"] = at,
            ["components"] = new JsonArray(new JsonObject
            {
                ["type"] = nameof(PlayerModelInfo), ["fRoleHeight"] = Height, ["fRoleRadius"] = Radius,
                ["trMotionRoot"] = "@motion", ["trSkeletonRoot"] = "@Bip001", ["trHitEffect"] = "@" + Plan.PathOf(Plan.IndexOf("Chest")),
            }),
        });
    }
}
