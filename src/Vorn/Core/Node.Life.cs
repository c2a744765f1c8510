namespace Vorn;

// Which nodes are live, and the hooks that follow from it.
public sealed partial class Node
{
    bool active = true;

    /// <summary>It is active, and so are all nodes above.</summary>
    bool on;

    /// <summary>Its tree stands in the running scene, and not in a template.</summary>
    bool inWorld;

    internal bool IsInWorld => inWorld;

    /// <summary>It is a root of the running scene; <see cref="inWorld"/> follows from this for all below.</summary>
    bool rootInWorld;

    /// <summary>Its destruction, or that of a node above, is being carried out.</summary>
    bool leaving;

    /// <summary>Its own destruction is being carried out.</summary>
    bool leavingSelf;

    /// <summary>The node's own flag.</summary>
    public bool Active
    {
        get => active;
        set
        {
            if (active == value)
                return;

            active = value;
            Refresh();
        }
    }

    /// <summary>Whether this node and all above it are active, in the running scene.</summary>
    public bool IsLive => on && inWorld && !leaving && !Destroyed;

    /// <summary>
    /// Whether this node and all above it are active. Unlike <see cref="IsLive"/>, it can be true in a template.
    /// </summary>
    internal bool IsOn => on;

    /// <summary>
    /// Takes the renderers and cameras here and below out of the picture. Everything else goes on, such as canvases,
    /// lights and solids.
    /// </summary>
    public bool Hidden { get; set; }

    /// <summary>Whether this node or one above it is <see cref="Hidden"/>.</summary>
    internal bool IsHiddenInTree
    {
        get
        {
            for (var n = this; n is not null; n = n.parent)
                if (n.Hidden)
                    return true;
            return false;
        }
    }

    /// <summary>False as soon as the node or one above it is marked for destruction.</summary>
    internal bool InPicture
    {
        get
        {
            if (Destroyed)
                return false;
            if (!Engine.HasDoomed)
                return true;

            for (var n = this; n is not null; n = n.parent)
                if (n.Doomed)
                    return false;
            return true;
        }
    }

    /// <summary>
    /// Updates what is live in this tree after a change of a flag or of the parent, and runs the hooks that follow.
    /// </summary>
    void Refresh()
    {
        if (Destroyed)
            return;

        List<Component>? behind = null;
        Spread(ref behind);
        if (behind is null)
            return;

        Settle(behind);
        Lists<Component>.Return(behind);
    }

    /// <summary>Hands the flags down the tree, and gathers the components whose hooks are due.</summary>
    void Spread(ref List<Component>? behind)
    {
        bool wasLive = IsLive;
        bool wasOn = on;
        bool wasInWorld = inWorld;
        bool wasLeaving = leaving;
        on = active && (parent?.on ?? true);
        inWorld = parent?.inWorld ?? rootInWorld;
        leaving = leavingSelf || parent is { leaving: true };
        if (wasLive && !IsLive)
            EndWaitingRoutines();
        for (int i = 0; i < components.Count; i++)
            if (components[i].IsBehind)
            {
                behind ??= Lists<Component>.Rent();
                behind.Add(components[i]);
            }
        if (on == wasOn && inWorld == wasInWorld && leaving == wasLeaving)
            return;

        for (int i = 0; i < children.Count; i++)
            children[i].Spread(ref behind);
    }

    /// <summary>
    /// Runs the hooks that are due. Each may change anything, so each call checks again whether it is still due.
    /// </summary>
    internal static void Settle(List<Component> behind)
    {
        foreach (var c in behind)
            c.Disable();
        foreach (var c in behind)
            if (!c.Created && c.Node.IsLive)
                c.MakeReady();
        foreach (var c in behind)
            c.Create();
        foreach (var c in behind)
            c.Enable();
        Component.CatchUp(behind);
    }

    /// <summary>Takes this tree out of the running scene when the engine closes. No hooks run.</summary>
    internal void LeaveWorld()
    {
        inWorld = false;
        rootInWorld = false;
        firstRoutine = null;
        foreach (var c in components)
            c.Enabled = false;
        foreach (var child in children)
            child.LeaveWorld();
    }
}
