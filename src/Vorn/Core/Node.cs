namespace Vorn;

/// <summary>An object of a scene together with its placement.</summary>
public sealed partial class Node : EngineObject
{
    string name;

    /// <summary>Makes a node in the running scene, or below a parent, which may also be in a template.</summary>
    public Node(string name = "", Node? parent = null)
        : this(name, parent, dormant: false) { }

    /// <summary>
    /// A dormant node without a parent stays out of the scene, as a template does. Its tree runs no hooks until it is
    /// added.
    /// </summary>
    internal Node(string name, Node? parent, bool dormant)
    {
        this.name = name;
        if (parent is { Destroyed: true })
        {
            Destroyed = true;
            return;
        }
        if (parent is not null)
            parent.Insert(this);
        else if (!dormant)
            BecomeRoot();
        Refresh();
    }

    public string Name
    {
        get => name;
        set => name = value ?? "";
    }
    public string Tag { get; set; } = "";
    public int Layer { get; set; }

    /// <summary>Names from the root down; for the log.</summary>
    internal string Path => parent is null ? name : $"{parent.Path}/{name}";

    /// <summary>Lets the node survive scene changes, with all nodes below it.</summary>
    public void Persist() => Persistent = true;

    internal bool Persistent { get; private set; }

    /// <summary>
    /// Calls the public method of that name on every component that has it, and returns whether there was one. Does
    /// nothing if the node is not live. If <paramref name="required"/>, a missing method is logged.
    /// </summary>
    public bool Send(string method, object? arg = null, bool required = false) =>
        Messages.Send(this, method, arg, required);

    /// <summary>Copies a template or a live tree. The copy keeps the local placement.</summary>
    public static Node? Spawn(Node? source, Node? parent = null) => NodeCopy.Make(source, parent, null);

    public static Node? Spawn(Node? source, Vector3 at, Quaternion turn, Node? parent = null) =>
        NodeCopy.Make(source, parent, (at, turn));

    /// <summary>
    /// Resets a used copy to what <see cref="Spawn(Node?, Node?)"/> would give, except for its name: values,
    /// placements, layers and flags are those of the template again, and what was added since is removed. Afterwards
    /// the copy is inactive, so that its owner can place it before showing it.
    /// </summary>
    public void Renew(Node? parent = null) => NodeRenewal.Run(this, parent);

    internal override void EndLife()
    {
        if (Destroyed || leavingSelf)
            return;

        leavingSelf = true;
        Refresh();
        var below = Lists<Component>.Rent();
        GatherBelow(this, below);
        // A hook may have moved nodes out of this tree. Their components stay.
        foreach (var c in below)
            if (c.Node.leaving)
                c.Remove();
        Lists<Component>.Return(below);
        Siblings?.Remove(this);
        End();
    }

    static void GatherBelow(Node node, List<Component> into)
    {
        into.AddRange(node.components);
        for (int i = 0; i < node.children.Count; i++)
            GatherBelow(node.children[i], into);
    }

    /// <summary>
    /// Marks the whole tree as destroyed. Parents and children stay linked, so that they can still be read.
    /// </summary>
    void End()
    {
        _ = ToWorld; // calculates the last placement, for later reads
        Destroyed = true;
        EndRoutines(null);
        for (int i = 0; i < components.Count; i++)
            components[i].Destroyed = true;
        for (int i = 0; i < children.Count; i++)
            children[i].End();
    }
}
