namespace Vorn;

/// <summary>
/// Gives a used copy the state of a new one, for pools. Nodes and components are made again only if they have been
/// destroyed.
/// </summary>
internal static class NodeRenewal
{
    internal static void Run(Node copy, Node? parent)
    {
        if (!copy.IsAlive())
            return;

        copy.Active = false;
        copy.MoveUnder(parent, false);
        if (copy.Origin is { } source)
        {
            // Destroying runs hooks, which may copy the same template: so it comes before the twins are set.
            TakeOut(source, copy, source);
            Match(source, copy);
            NodeCopy.CopyData(source);
            NodeCopy.ForgetTwins(source);
        }
        var below = Lists<Component>.Rent();
        copy.AllBelow(below, inactive: true);
        if (copy.Origin is not null)
        {
            foreach (var c in below)
                if (c.Created)
                    c.MakeReady();
            foreach (var c in below)
                c.StartOver();
        }
        foreach (var c in below)
            c.Renew();
        Lists<Component>.Return(below);
    }

    /// <summary>
    /// Removes what was added to the copy. Hooks that this runs may remove more, so each index is checked.
    /// </summary>
    static void TakeOut(Node source, Node copy, Node template)
    {
        for (int i = copy.ComponentCount - 1; i >= 0; i--)
            if (i < copy.ComponentCount && copy.ComponentAt(i) is var c && (c.Doomed || c.Origin?.Node != source))
                Engine.DestroyNow(c);
        for (int i = copy.ChildCount - 1; i >= 0; i--)
        {
            if (i >= copy.ChildCount)
                continue;

            var child = copy.Child(i);
            if (!child.Doomed && child.Origin is { } from && from.Parent == source)
                TakeOut(from, child, template);
            else if (!LetOut(child, template))
                Engine.DestroyNow(child);
        }
    }

    /// <summary>
    /// If other code has moved this node into the copy, moves it out again, since it belongs to that code. Otherwise
    /// does the same for the nodes below. Nodes that are moved out become inactive roots. Returns whether this node was
    /// moved out.
    /// </summary>
    static bool LetOut(Node added, Node template)
    {
        if (added.Doomed)
            return false;

        if (added.IsGuest && !IsPart(added.Origin, template))
        {
            added.Active = false;
            added.MoveUnder(null, true);
            return true;
        }
        for (int i = added.ChildCount - 1; i >= 0; i--)
            LetOut(added.Child(i), template);
        return false;
    }

    static bool IsPart(Node? node, Node template)
    {
        for (var above = node?.Parent; above is not null; above = above.Parent)
            if (above == template)
                return true;
        return false;
    }

    /// <summary>
    /// Sets the twin of each node and component of the template, and makes those again that have been destroyed.
    /// </summary>
    static void Match(Node source, Node copy)
    {
        NodeCopy.CopyNode(source, copy);
        copy.Hidden = false;
        for (int i = 0; i < copy.ComponentCount; i++)
        {
            var c = copy.ComponentAt(i);
            c.Origin?.Twin = c;
            c.IsReady = false; // as in a new component: it must not look up names or notify before all data is set
        }
        int place = 0;
        for (int i = 0; i < source.ComponentCount; i++)
        {
            var from = source.ComponentAt(i);
            if (from.Twin is null && !from.Doomed)
                from.Twin = copy.AddLike(from, place);
            if (from.Twin is not null)
                place++;
        }
        for (int i = 0; i < source.ChildCount; i++)
        {
            var from = source.Child(i);
            if (Find(copy, from, i) is { } child)
            {
                child.Name = from.Name;
                child.Active = from.Active;
                Match(from, child);
            }
            else
                child = NodeCopy.CopyObjects(from, copy);
            if (copy.Child(i) != child)
                child.Index = i;
        }
    }

    static Node? Find(Node copy, Node from, int first)
    {
        for (int i = first; i < copy.ChildCount; i++)
            if (copy.Child(i).Origin == from)
                return copy.Child(i);
        return null;
    }
}
