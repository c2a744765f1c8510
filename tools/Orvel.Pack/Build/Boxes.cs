using System.Text.Json;
using System.Text.Json.Nodes;

namespace Orvel.Packing;

/// <summary>
/// Turns the short ways to place a node of an interface into its "rect". "box": [x, y, width, height] counts from the
/// upper left of the parent. "pin" names the sides of the parent to which the node keeps its distance when the window
/// has another shape: "R", or "LB" for a corner. Without a letter the node keeps its distance to the middle. With "W"
/// for the width or "H" for the height, it keeps its distance to both sides, and so grows with the parent. "fill"
/// covers the parent: true, or the margins [left, top, right, bottom].
/// </summary>
static class Boxes
{
    /// <summary>The size of the screen for which all boxes are written.</summary>
    public static readonly Vector2 Screen = new(1920, 1080);

    const float Middle = 0.5f;

    /// <summary>
    /// Replaces "box", "pin" and "fill" of a node by its "rect", and returns the node's size. <paramref name="outer"/>
    /// is the size of the parent.
    /// </summary>
    public static Vector2 Place(JsonObject node, string path, Vector2 outer)
    {
        foreach (string key in (string[])["pin", "box", "fill"])
            if (node.ContainsKey(key) && node[key] is null)
                throw new FormatException($"{path}: \"{key}\" is null");

        string pin = node["pin"]?.ToString() ?? "";
        var box = node["box"] as JsonArray;
        JsonNode? fill = node["fill"];
        node.Remove("pin");
        node.Remove("box");
        node.Remove("fill");
        if (box is null && fill is null)
            return node["rect"] is JsonObject own ? SizeOf(own, outer, path) : outer;

        float[] numbers = (fill as JsonArray ?? box) is { } given ? Numbers(given, path) : [0, 0, 0, 0];
        var corner = new Vector2(numbers[0], numbers[1]);
        var size = new Vector2(numbers[2], numbers[3]);
        if (fill is not null)
        {
            // With "fill", the last two numbers are margins.
            size = outer - corner - size;
            pin = "WH";
        }

        if (node["rect"] is not JsonObject rect)
        {
            rect = [];
            node["rect"] = rect;
        }
        Anchor(rect, corner, size, pin, outer, path);
        return size;
    }

    /// <summary>Sets "anchors", "pos" and "size". These count y upwards, a box counts it downwards.</summary>
    static void Anchor(JsonObject rect, Vector2 upperLeft, Vector2 size, string pin, Vector2 outer, string path)
    {
        float left = upperLeft.X;
        float top = upperLeft.Y;
        float right = outer.X - left - size.X;
        float bottom = outer.Y - top - size.Y;
        bool wide = pin.Contains('W');
        bool high = pin.Contains('H');
        var min = new Vector2(wide ? 0 : Side(pin, 'L', 'R'), high ? 0 : Side(pin, 'B', 'T'));
        var max = new Vector2(wide ? 1 : min.X, high ? 1 : min.Y);

        // "pos" is the offset of the pivot from a point between the anchors. That point lies at the same fraction of
        // the way between them as the pivot does in the rectangle.
        Vector2 pivot = rect["pivot"] is JsonArray at ? new(Numbers(at, path, 2)) : new Vector2(Middle);
        Vector2 place = new Vector2(left, bottom) + size * pivot;
        Vector2 anchor = new Vector2(float.Lerp(min.X, max.X, pivot.X), float.Lerp(min.Y, max.Y, pivot.Y)) * outer;
        rect["anchors"] = new JsonArray(min.X, min.Y, max.X, max.Y);
        rect["pos"] = new JsonArray(place.X - anchor.X, place.Y - anchor.Y);
        rect["size"] = new JsonArray(wide ? -left - right : size.X, high ? -top - bottom : size.Y);
    }

    /// <summary>The anchor along one axis: 0 or 1 for the letter of a side, else the middle.</summary>
    static float Side(string pin, char low, char high)
    {
        if (pin.Contains(low))
            return 0;

        return pin.Contains(high) ? 1 : Middle;
    }

    /// <summary>The size of a node whose source gives the "rect" itself.</summary>
    static Vector2 SizeOf(JsonObject rect, Vector2 outer, string path)
    {
        float[] anchors = rect["anchors"] is JsonArray { Count: 4 } both ? Numbers(both, path) : [0, 0, 0, 0];
        float[] size = rect["size"] is JsonArray more ? Numbers(more, path, 2) : [0, 0];
        return new Vector2(anchors[2] - anchors[0], anchors[3] - anchors[1]) * outer + new Vector2(size[0], size[1]);
    }

    static float[] Numbers(JsonArray list, string path, int count = 4) =>
        list.Count == count && list.All(IsNumber)
            ? [.. list.Select(n => n!.GetValue<float>())]
            : throw new FormatException($"{path}: {count} numbers are wanted, not {list.ToJsonString()}");

    static bool IsNumber(JsonNode? node) =>
        node?.GetValueKind() == JsonValueKind.Number && float.IsFinite(node.GetValue<float>());
}
