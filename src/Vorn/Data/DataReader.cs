/*
 * Turns the JSON bytes of an asset file into a dormant template tree or into a scene that can be
 * built later. In both cases Make and Fill call each other down the tree to create nodes, and
 * AddComponent puts each component into a waiting list. SetFields empties that list once all nodes
 * exist. The value converter shares the list of roots with the reader, which is how a reference
 * that starts with "@" finds its node. The waiting JSON elements belong to the parsed document, so
 * SetFields must run before that document is disposed.
 */
using System.Text.Json;

namespace Vorn;

/// <summary>
/// Reads nodes and components from an object tree. First it makes all objects, then it sets their fields, so a
/// reference may lead anywhere in the file. A wrong value is logged; at most the object around it is lost.
/// </summary>
internal sealed class DataReader
{
    /// <summary>
    /// One level of nodes costs two levels of JSON, the object and its "nodes" array, so the depth
    /// limit of the parser is raised well above its default of 64.
    /// </summary>
    static readonly JsonDocumentOptions options = new()
    {
        CommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
        MaxDepth = 512,
    };

    readonly AssetFile file;
    readonly DataValues values;
    readonly List<Node> roots = [];

    /// <summary>Components that are made, and whose fields are not yet set.</summary>
    readonly List<(Component Component, JsonElement Data)> open = [];

    internal DataReader(AssetFile file)
    {
        this.file = file;
        // Hands over the list itself, still empty here; roots that Make adds later are visible to
        // the converter.
        values = new DataValues(file, roots);
    }

    /// <summary>Reads a template: a dormant tree with all its fields set.</summary>
    internal Node ReadTree()
    {
        using var json = JsonDocument.Parse(file.Bytes, options);
        var root = Make(json.RootElement, null) ?? throw new FormatException("the file holds no object");
        // Comes before SetFields, because a reference may begin with the name of the root.
        if (root.Name == "")
            root.Name = file.Name;
        SetFields();
        NodeCopy.Prepare(root);
        return root;
    }

    /// <summary>
    /// Only the fog is read now. The returned delegate may run after this document is disposed, so
    /// BuildScene parses the bytes again and takes no JSON element from here.
    /// </summary>
    internal SceneAsset ReadScene()
    {
        using var json = JsonDocument.Parse(file.Bytes, options); // a damaged file must fail before the old scene goes
        var fog = values.Read<Fog>(json.RootElement, "fog");
        return new(file.Name, () => BuildScene(fog));
    }

    /// <summary>
    /// Replaces the shared drawing settings, then makes the nodes, sets their fields and only then
    /// lets them enter, so a node enters with its components filled. A scene without "lightMaps"
    /// ends up with none.
    /// </summary>
    void BuildScene(Fog fog)
    {
        using var json = JsonDocument.Parse(file.Bytes, options);
        var scene = json.RootElement;
        Draw.Fog = fog;
        Draw.LightMaps.Clear();
        if (values.Read<List<LightMapPair>>(scene, "lightMaps") is { } maps)
            Draw.LightMaps.AddRange(maps);
        if (scene.TryGetProperty("roots", out var list))
            foreach (var root in list.EnumerateArray())
                Make(root, null);
        SetFields();
        Node.EnterAll(roots);
        // The reader outlives this call through the delegate. Another build must start with no
        // roots, or references could lead to nodes of the earlier one.
        roots.Clear();
    }

    /// <summary>
    /// Makes one node with all below it, but leaves the component fields to SetFields. Returns
    /// null, after logging, if the data is no object.
    /// </summary>
    Node? Make(JsonElement data, Node? parent)
    {
        if (data.ValueKind != JsonValueKind.Object)
        {
            Complain(parent, $"expected an object, not {data.ValueKind}");
            return null;
        }
        // The name is needed before Fill runs, since the constructor takes it. A name that is no
        // text counts as empty here, and Fill logs it.
        string name =
            data.TryGetProperty("name", out var n) && n.ValueKind == JsonValueKind.String ? n.GetString()! : "";
        // A missing model is logged and still gives a plain node, so its children and components
        // are kept. A plain node takes the layer its parent has at this moment; a "layer" key of
        // its own then replaces it.
        var node = Model(data, parent, name) ?? new Node(name, parent, dormant: true) { Layer = parent?.Layer ?? 0 };
        if (parent is null)
            roots.Add(node);
        Fill(node, data);
        return node;
    }

    /// <summary>
    /// Copies the model that the data names. The copy becomes the node that the data describes. Null if the data names
    /// no model, or one that does not exist.
    /// </summary>
    Node? Model(JsonElement data, Node? parent, string name)
    {
        if (!data.TryGetProperty("model", out var model))
            return null;

        string reference = model.ToString();
        if (Refer(reference) is not Node source)
        {
            Complain(parent, $"{name}: there is no model {reference}");
            return null;
        }
        var copy = NodeCopy.Dormant(source);
        // Without a name in the data, the copy keeps the one of the model.
        if (name != "")
            copy.Name = name;
        if (parent is not null)
            copy.Enter(parent);
        return copy;
    }

    EngineObject? Refer(string reference)
    {
        try
        {
            return file.Refer(reference, typeof(Node));
        }
        catch (FormatException)
        {
            return null; // still reading the model: it and this file refer to each other
        }
    }

    /// <summary>
    /// Applies the keys in the order of the file, so "at" finds only nodes that came with the model
    /// or from an earlier "nodes" key. Each key has its own catch: a failure is logged and the next
    /// key still applies.
    /// </summary>
    void Fill(Node node, JsonElement data)
    {
        foreach (var entry in data.EnumerateObject())
        {
            var value = entry.Value;
            try
            {
                switch (entry.Name)
                {
                    case "name" when value.ValueKind != JsonValueKind.String:
                        throw new FormatException("expected a text");
                    // Make has used both before it calls Fill.
                    case "name" or "model":
                        break;
                    case "active":
                        node.Active = value.GetBoolean();
                        break;
                    case "layer":
                        SetLayer(node, value);
                        break;
                    case "tag":
                        node.Tag = values.Read<string>(value);
                        break;
                    case "pos":
                        node.LocalPosition = values.Read<Vector3>(value);
                        break;
                    case "euler":
                        node.LocalEuler = values.Read<Vector3>(value);
                        break;
                    case "scale":
                        node.LocalScale = values.Read<Vector3>(value);
                        break;
                    case "rect":
                        SetRect(node, value);
                        break;
                    case "components":
                        foreach (var c in value.EnumerateArray())
                            AddComponent(node, c);
                        break;
                    case "nodes":
                        foreach (var child in value.EnumerateArray())
                            Make(child, node);
                        break;
                    case "at":
                        // Changes nodes below this one, mostly useful after "model". For example,
                        // "at": { "Arm/Hand": { "active": false } } switches off only that node,
                        // and the inner object may use the same keys as any node.
                        foreach (var place in value.EnumerateObject())
                        {
                            if (node.Find(place.Name) is { } below)
                                Fill(below, place.Value);
                            else
                                Complain(node, $"there is no {place.Name} below it");
                        }
                        break;
                    default:
                        Complain(node, $"unknown key {entry.Name}");
                        break;
                }
            }
            catch (Exception e)
            {
                Complain(node, $"{entry.Name}: {e.Message}");
            }
        }
    }

    static void SetLayer(Node node, JsonElement value)
    {
        // Accepts a number or a layer name. The check below refuses negative results of either
        // way.
        int layer = value.ValueKind == JsonValueKind.Number ? value.GetInt32() : Layers.Number(value.GetString() ?? "");
        if (layer < 0)
            throw new FormatException($"there is no layer {value}");

        node.Layer = layer;
    }

    void SetRect(Node node, JsonElement data)
    {
        // A rect that came with the model is reused, so keys that the data omits keep its values.
        // A wrong value throws out to Fill, which logs it under "rect"; the remaining keys of this
        // rect are then skipped.
        var rect = node.Get<UiRect>() ?? node.Add<UiRect>();
        foreach (var entry in data.EnumerateObject())
        {
            switch (entry.Name)
            {
                // Two numbers are one point for both corners: [0.5, 1] sets minimum and maximum to
                // (0.5, 1). Four numbers give the minimum first: [0, 0, 1, 1] spans from (0, 0) to
                // (1, 1).
                case "anchors" when entry.Value.GetArrayLength() == 2:
                    var point = values.Read<Vector2>(entry.Value);
                    rect.AnchorMax = point;
                    rect.AnchorMin = point;
                    break;
                case "anchors":
                    var a = values.Read<Vector4>(entry.Value);
                    rect.AnchorMin = new(a.X, a.Y);
                    rect.AnchorMax = new(a.Z, a.W);
                    break;
                case "pivot":
                    rect.Pivot = values.Read<Vector2>(entry.Value);
                    break;
                case "pos":
                    rect.Anchored = values.Read<Vector2>(entry.Value);
                    break;
                case "size":
                    rect.SizeOffset = values.Read<Vector2>(entry.Value);
                    break;
                default:
                    Complain(node, $"rect: unknown key {entry.Name}");
                    break;
            }
        }
    }

    void AddComponent(Node node, JsonElement data)
    {
        string name = data.TryGetProperty("type", out var type) ? type.ToString() : "";
        if (ComponentTypes.Find(name) is not { } found)
        {
            Complain(node, $"unknown component {name}");
            return;
        }
        // The data waits in the list, because its references may name nodes or components that
        // come later in the file.
        if (node.Add(found) is { } component)
            open.Add((component, data));
    }

    void SetFields()
    {
        foreach (var (component, data) in open)
        {
            // Gives the converter the node and class for its log messages. "type" is excepted
            // below because AddComponent has used it and it is no field.
            values.Start(component.Node, component.GetType().Name);
            values.Fill(component, data, "type");
        }
        open.Clear();
    }

    void Complain(Node? node, string what) => Report.Error($"{file.Place}: {node?.Path ?? "root"}: {what}");
}
