namespace Vorn;

/// <summary>Copies a tree of nodes with the authored fields of its components.</summary>
internal static class NodeCopy
{
    internal static Node? Make(Node? source, Node? parent, (Vector3 At, Quaternion Turn)? place)
    {
        if (!source.IsAlive() || parent is { Destroyed: true }) return null;
        var copy = Copy(source, null);
        if (place is { } p) copy.SetLocal(p.At, p.Turn, source.LocalScale);
        copy.Enter(parent);
        return copy;
    }

    static Node Copy(Node source, Node? parent)
    {
        var copy = new Node(source.Name, parent, dormant: true) { Tag = source.Tag, Layer = source.Layer, Active = source.Active };
        copy.SetLocal(source.LocalPosition, source.LocalRotation, source.LocalScale);
        for (int i = 0; i < source.ComponentCount; i++) copy.Add(source.ComponentAt(i).GetType());
        for (int i = 0; i < source.ChildCount; i++) Copy(source.Child(i), copy);
        return copy;
    }
}
