using System.Numerics;
using Vorn;

namespace Orvel.Showcase;

/// <summary>A player's fingers and keys: they reach the game through the same input as real ones.</summary>
sealed class TourHand
{
    readonly InputFrame frame = new();
    readonly Dictionary<int, Vector2> down = [];
    readonly HashSet<Key> held = [];
    Key? pressed;
    string typed = "";
    static readonly Vector3[] corners = new Vector3[4];

    public void Touch(int finger, Vector2 at) => down[finger] = at;

    public void Lift(int finger) => down.Remove(finger);

    public bool Holds(int finger) => down.ContainsKey(finger);

    public void LiftAll() => down.Clear();

    /// <summary>Holds a key down for one frame.</summary>
    public void Press(Key key) => pressed = key;

    public void Hold(Key key) => held.Add(key);

    public void Release(Key key) => held.Remove(key);

    public void ReleaseAll() => held.Clear();

    public void Type(string text) => typed += text;

    /// <summary>Hands the next frame of input to the engine, in place of that of the real devices.</summary>
    public void Feed()
    {
        frame.Clear();
        if (pressed is { } key)
            frame.Keys.Add(key);
        pressed = null;
        frame.Keys.UnionWith(held);
        frame.Typed = typed;
        typed = "";
        foreach ((int id, Vector2 at) in down)
            frame.Fingers.Add(new() { Id = id, Position = at });
        Input.Feed(frame);
    }

    /// <summary>The middle of a visible part of the interface, in units of the screen.</summary>
    public static Vector2? Middle(Node? part) => Span(part) is var (low, high) ? (low + high) / 2 : null;

    /// <summary>Two opposite corners of a visible part of the interface, in units of the screen.</summary>
    public static (Vector2 Low, Vector2 High)? Span(Node? part)
    {
        if (part?.Get<UiRect>() is not { IsLive: true } rect)
            return null;

        Camera? camera = null;
        for (Node? node = part; node != null && camera == null; node = node.Parent)
            camera = node.Get<Canvas>()?.Camera;
        if (camera == null)
            return null;

        rect.Corners(corners);
        return (camera.ToScreen(corners[0]).AsVector2(), camera.ToScreen(corners[2]).AsVector2());
    }

    /// <summary>Finds "Form/Button": each name somewhere below the one before, in visible parts only.</summary>
    public static Node? Find(string path)
    {
        Node? node = null;
        foreach (string name in path.Split('/'))
        {
            node = node == null ? Scenes.Find(name) : Below(node, name);
            if (node == null)
                return null;
        }
        return node;
    }

    /// <summary>The visible labels at and below a part.</summary>
    public static IEnumerable<Label> Labels(Node? part)
    {
        if (part is not { IsLive: true })
            yield break;

        if (part.Get<Label>() is { IsLive: true } own)
            yield return own;
        for (int i = 0; i < part.ChildCount; i++)
            foreach (Label label in Labels(part.Child(i)))
                yield return label;
    }

    static Node? Below(Node node, string name)
    {
        for (int i = 0; i < node.ChildCount; i++)
        {
            Node child = node.Child(i);
            if (!child.IsLive)
                continue;

            if (child.Name == name)
                return child;
            if (Below(child, name) is { } found)
                return found;
        }

        return null;
    }
}
