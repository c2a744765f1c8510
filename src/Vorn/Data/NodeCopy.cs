namespace Vorn;

/// <summary>Copies a tree of nodes with the data of its components.</summary>
internal static class NodeCopy
{
    /// <summary>Adds a copy to the scene, or below the parent, and runs the hooks that follow.</summary>
    internal static Node? Make(Node? source, Node? parent, (Vector3 At, Quaternion Turn)? place)
    {
        if (!source.IsAlive() || parent is { Destroyed: true })
            return null;

        var copy = Dormant(source);
        if (place is { } p)
            copy.SetLocal(p.At, p.Turn, source.LocalScale);
        copy.Enter(parent);
        return copy;
    }

    /// <summary>
    /// Compiles the copiers that a new template needs, since its first copy may be wanted in a battle.
    /// </summary>
    internal static void Prepare(Node template)
    {
        if (HasNewClass(template))
            Dormant(template);
    }

    static bool HasNewClass(Node template)
    {
        for (int i = 0; i < template.ComponentCount; i++)
            if (!DataCopy.Knows(template.ComponentAt(i).GetType()))
                return true;
        for (int i = 0; i < template.ChildCount; i++)
            if (HasNewClass(template.Child(i)))
                return true;
        return false;
    }

    /// <summary>A copy that is no part of any scene yet.</summary>
    internal static Node Dormant(Node source)
    {
        // First all objects, then their data: a reference may lead anywhere in the tree.
        var copy = CopyObjects(source, null);
        CopyData(source);
        ForgetTwins(source);
        return copy;
    }

    /// <summary>
    /// Copies nodes and components without their data, and sets the twins. The caller must then call
    /// <see cref="CopyData"/> and <see cref="ForgetTwins"/>.
    /// </summary>
    internal static Node CopyObjects(Node source, Node? parent)
    {
        var copy = new Node(source.Name, parent, dormant: true) { Active = source.Active, Origin = source };
        CopyNode(source, copy);
        for (int i = 0; i < source.ComponentCount; i++)
        {
            var c = source.ComponentAt(i);
            if (!c.Doomed)
                c.Twin = copy.AddLike(c, copy.ComponentCount);
        }
        for (int i = 0; i < source.ChildCount; i++)
            if (!source.Child(i).Doomed)
                CopyObjects(source.Child(i), copy);
        return copy;
    }

    /// <summary>Copies the tag, the layer and the local placement, and sets the source's twin.</summary>
    internal static void CopyNode(Node source, Node copy)
    {
        copy.Tag = source.Tag;
        copy.Layer = source.Layer;
        copy.SetLocal(source.LocalPosition, source.LocalRotation, source.LocalScale);
        source.Twin = copy;
    }

    internal static void CopyData(Node source)
    {
        for (int i = 0; i < source.ComponentCount; i++)
        {
            var c = source.ComponentAt(i);
            if (c.Twin is null)
                continue;

            try
            {
                DataCopy.Copy(c, c.Twin);
            }
            catch (Exception e)
            {
                Report.Failure(e, c);
            }
        }
        for (int i = 0; i < source.ChildCount; i++)
            if (source.Child(i).Twin is not null)
                CopyData(source.Child(i));
    }

    internal static void ForgetTwins(Node source)
    {
        source.Twin = null;
        for (int i = 0; i < source.ComponentCount; i++)
            source.ComponentAt(i).Twin = null;
        for (int i = 0; i < source.ChildCount; i++)
            if (source.Child(i).Twin is not null)
                ForgetTwins(source.Child(i));
    }
}
