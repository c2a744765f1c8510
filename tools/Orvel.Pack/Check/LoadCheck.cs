using System.Text.Json.Nodes;

namespace Orvel.Packing;

/// <summary>
/// Loads the packed assets as the game would. If a template names a class or file that does not exist, the engine logs
/// that, and so it becomes a fault.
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
                string place = Path.ChangeExtension(path[Plan.Bundles.Length..], null);
                Bundle? bundle = Bundle.Open(File.ReadAllBytes(file), path[Plan.Bundles.Length..]);
                bundle?.LoadAll(assets);
                packed.AddBundle(path[Plan.Bundles.Length..], file);
                if (path.StartsWith(Plan.Bundles + "scene/"))
                    foreach (Node tree in assets.OfType<Node>())
                        packed.AddParts(place, tree);
                if (path.StartsWith(Plan.Bundles + PlayerResMgr.BUNDLE_DIR) && bundle != null)
                {
                    packed.AddCharacters(place, file, bundle);
                    foreach (Node model in assets.OfType<Node>())
                        packed.AddPoints(model);
                }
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
            {
                packed.Add(path[..slash], path);
                if (path.EndsWith(".png"))
                    ContentFiles.Load<Texture>(path[..^".png".Length]);
            }
        }
        return packed;
    }

    /// <summary>Reads a scene's tree as if it were a template: building the scene would start the game.</summary>
    static void Scene(string path, JsonNode scene)
    {
        var tree = new JsonObject { ["name"] = "scene", ["nodes"] = scene["roots"]?.DeepClone() };
        Bundle
            .Open(new BundleWriter().Add("scene.node.json", tree.ToJsonString()).ToBytes(), path)
            ?.Load<Node>("scene");
    }
}
