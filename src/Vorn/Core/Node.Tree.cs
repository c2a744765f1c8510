namespace Vorn;

public sealed partial class Node
{
    static readonly List<Node> none = [];

    /// <summary>Its copy, while that is being made or renewed.</summary>
    internal Node? Twin;

    /// <summary>The node of which this is a copy; null if it is no copy.</summary>
    internal Node? Origin;

    /// <summary>
    /// Whether the node was moved under its parent rather than created there. If so, other code may own it.
    /// </summary>
    internal bool IsGuest { get; private set; }

    Node? parent;
    List<Node> children = none;

    public Node? Parent => parent;
    public int ChildCount => children.Count;

    public Node Child(int i) => children[i];

    /// <summary>The index among the parent's children, or among the roots of the scene.</summary>
    public int Index
    {
        get => Siblings?.IndexOf(this) ?? 0;
        set
        {
            if (Destroyed || Siblings is not { } list || !list.Remove(this))
                return;

            list.Insert(Math.Clamp(value, 0, list.Count), this);
            if (inWorld)
                Engine.Current?.Canvases.Moved(parent, parent);
        }
    }

    List<Node>? Siblings =>
        parent is not null ? parent.children
        : rootInWorld ? Engine.Current?.Roots
        : null;

    /// <summary>
    /// With a null parent, a node of the scene becomes one of its roots, and a node of a template just leaves its
    /// parent.
    /// </summary>
    public void MoveUnder(Node? parent, bool keepWorld)
    {
        if (Destroyed || parent == this.parent || parent is { Destroyed: true })
            return;

        for (var n = parent; n is not null; n = n.parent)
            if (n == this)
            {
                Report.Error($"{Path} cannot move below itself, to {parent!.Path}");
                return;
            }

        var at = Position;
        var turn = Rotation;
        var size = WorldScale;
        bool wasInWorld = inWorld;
        var before = this.parent;
        Unlink();
        IsGuest = parent is not null;
        if (parent is not null)
            parent.Insert(this);
        else if (wasInWorld)
            BecomeRoot();
        Touch();
        if (keepWorld)
            SetWorld(at, turn, size);
        Get<UiRect>()?.ParentChanged(keepWorld);
        if (inWorld)
            Engine.Current?.Canvases.Moved(before, parent);
        Refresh();
    }

    /// <summary>
    /// Adds a finished tree to the running scene, or below the parent, and runs the hooks that follow.
    /// </summary>
    internal void Enter(Node? parent)
    {
        if (parent is not null)
            parent.Insert(this);
        else
            BecomeRoot();
        Touch();
        Get<UiRect>()?.ParentChanged(false);
        Refresh();
    }

    /// <summary>Adds all trees of a scene before any hook runs: the first hook finds all of them there.</summary>
    internal static void EnterAll(List<Node> roots)
    {
        List<Component>? behind = null;
        foreach (var root in roots)
            root.BecomeRoot();
        foreach (var root in roots)
            root.Spread(ref behind);
        if (behind is null)
            return;

        Settle(behind);
        Lists<Component>.Return(behind);
    }

    void BecomeRoot()
    {
        if (Engine.Current is not { } engine)
            return;

        rootInWorld = true;
        engine.Roots.Add(this);
    }

    void Insert(Node child)
    {
        if (children == none)
            children = [];
        children.Add(child);
        child.parent = this;
    }

    /// <summary>Removes this node from its parent, or from the scene's roots.</summary>
    void Unlink()
    {
        Siblings?.Remove(this);
        parent = null;
        rootInWorld = false;
    }

    /// <summary>
    /// Finds a node below by the names on the way to it, with "/" between them. Upper and lower case differ, and
    /// inactive nodes are found too.
    /// </summary>
    public Node? Find(string path) => string.IsNullOrEmpty(path) ? this : Find(path.AsSpan());

    Node? Find(ReadOnlySpan<char> path)
    {
        int end = path.IndexOf('/');
        var first = end < 0 ? path : path[..end];
        for (int i = 0; i < children.Count; i++)
        {
            var child = children[i];
            if (child.Doomed || !first.SequenceEqual(child.name))
                continue;
            if (end < 0)
                return child;
            // Several children may share a name: the path goes on through the first one that has the rest.
            if (child.Find(path[(end + 1)..]) is { } found)
                return found;
        }
        return null;
    }

    internal Node? FindNamed(string name, bool inactive)
    {
        if (Doomed || (!on && !inactive))
            return null;
        if (this.name == name)
            return this;

        for (int i = 0; i < children.Count; i++)
            if (children[i].FindNamed(name, inactive) is { } found)
                return found;
        return null;
    }

    internal Node? FindTagged(string tag)
    {
        if (Doomed || !on)
            return null;
        if (Tag == tag)
            return this;

        for (int i = 0; i < children.Count; i++)
            if (children[i].FindTagged(tag) is { } found)
                return found;
        return null;
    }

    /// <summary>
    /// Moves persistent nodes from below this one to the scene's roots, before the old scene is destroyed.
    /// </summary>
    internal void FreePersistent()
    {
        for (int i = 0; i < children.Count; )
        {
            if (children[i].Persistent)
                children[i].MoveUnder(null, true);
            else
                children[i++].FreePersistent();
        }
    }
}
