using System.Text.Json.Nodes;

namespace Orvel.Packing;

/// <summary>
/// Loads every asset as the game would. Whatever a template names and no class or file has costs a line in the log, and
/// so a fault.
/// </summary>
static class LoadCheck
{
    /// <summary>Returns the names of all that it has found.</summary>
    public static Packed Run(string content)
    {
        UIResLoader.CreateInstance();
        var packed = new Packed();
        var assets = new List<EngineObject>();
        foreach (string file in Places.Files(content).Order(StringComparer.Ordinal))
        {
            string path = Places.Of(file, content);
            if (path.StartsWith(Plan.Bundles))
            {
                if (Plan.IsEnciphered(path))
                    continue;

                assets.Clear();
                Bundle.Open(File.ReadAllBytes(file), path[Plan.Bundles.Length..])?.LoadAll(assets);
                packed.AddBundle(path[Plan.Bundles.Length..], file);
                if (path.StartsWith(Plan.Bundles + "scene/"))
                    foreach (Node tree in assets.OfType<Node>())
                        packed.AddParts(Path.ChangeExtension(path[Plan.Bundles.Length..], null), tree);
                if (path.StartsWith(Plan.Bundles + PlayerResMgr.BUNDLE_DIR))
                    foreach (Node model in assets.OfType<Node>())
                        packed.AddPoints(model);
                foreach (var atlas in assets.OfType<Atlas>())
                    packed.Sprites.UnionWith(atlas.Sprites.Select(sprite => $"{atlas.Name}/{sprite.Name}"));
            }
            else if (path.EndsWith(".node.json"))
                ContentFiles.Load<Node>(path[..^".node.json".Length]);
            else if (path.EndsWith(".scene.json"))
            {
                ContentFiles.Load<SceneAsset>(path[..^".scene.json".Length]);
                Scene(path, JsonNode.Parse(File.ReadAllText(file))!);
            }
            else if (path.LastIndexOf('/') is > 0 and var slash)
                packed.Add(path[..slash], path);
        }
        return packed;
    }

    /// <summary>To build a scene would start the game; as one template its tree is only read.</summary>
    static void Scene(string path, JsonNode scene)
    {
        var tree = new JsonObject { ["name"] = "scene", ["nodes"] = scene["roots"]?.DeepClone() };
        Bundle
            .Open(new BundleWriter().Add("scene.node.json", tree.ToJsonString()).ToBytes(), path)
            ?.Load<Node>("scene");
    }
}
