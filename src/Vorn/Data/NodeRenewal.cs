namespace Vorn;

/// <summary>
/// Gives a used copy the state of a new one, for pools. It makes nothing new but the parts that have been destroyed.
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
            // Hooks run while things go, and may copy the same template: so they go before the twins are known.
            TakeOut(source, copy);
            Match(source, copy);
            NodeCopy.CopyData(source);
            NodeCopy.ForgetTwins(source);
        }
        var below = Lists<Component>.Rent();
        copy.AllBelow(below, inactive: true);
        if (copy.Origin is not null)
            foreach (var c in below)
                c.StartOver();
        foreach (var c in below)
            c.Renew();
        Lists<Component>.Return(below);
    }

    /// <summary>What was added since goes, and may take others along.</summary>
    static void TakeOut(Node source, Node copy)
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
                TakeOut(from, child);
            else
                TakeOut(child);
        }
    }

    /// <summary>
    /// A whole tree that somebody has hung in is his. He finds it switched off, as it was below a tree that is off.
    /// </summary>
    static void TakeOut(Node added)
    {
        if (added.Doomed || !added.IsGuest || added.Origin?.Parent is not null)
        {
            Engine.DestroyNow(added);
            return;
        }
        added.Active = false;
        added.MoveUnder(null, true);
    }

    /// <summary>Tells each part of the template its copy. Nodes that have been destroyed are made again.</summary>
    static void Match(Node source, Node copy)
    {
        NodeCopy.CopyNode(source, copy);
        copy.Hidden = false;
        for (int i = 0; i < copy.ComponentCount; i++)
            copy.ComponentAt(i).Origin?.Twin = copy.ComponentAt(i);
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
