namespace Vorn;

public sealed partial class Node
{
    readonly List<Component> components = [];

    public int ComponentCount => components.Count;

    public Component ComponentAt(int i) => components[i];

    public T? Get<T>()
        where T : class
    {
        for (int i = 0; i < components.Count; i++)
            if (components[i] is T found && !components[i].Doomed)
                return found;
        return null;
    }

    public Component? Get(Type type)
    {
        for (int i = 0; i < components.Count; i++)
            if (type.IsInstanceOfType(components[i]) && !components[i].Doomed)
                return components[i];
        return null;
    }

    /// <summary>Replaces the list's contents with this node's components of that type.</summary>
    public void GetAll<T>(List<T> into)
        where T : class
    {
        into.Clear();
        AppendOwn(into);
    }

    void AppendOwn<T>(List<T> into)
        where T : class
    {
        for (int i = 0; i < components.Count; i++)
            if (components[i] is T found && !components[i].Doomed)
                into.Add(found);
    }

    /// <summary>
    /// Finds the first component of this type on this node and below, depth first. Skips inactive nodes, unless
    /// <paramref name="inactive"/> is set.
    /// </summary>
    public T? Below<T>(bool inactive = false)
        where T : class
    {
        if (!on && !inactive)
            return null;
        if (Get<T>() is { } own)
            return own;

        for (int i = 0; i < children.Count; i++)
            if (!children[i].Doomed && children[i].Below<T>(inactive) is { } found)
                return found;
        return null;
    }

    public Component? Below(Type type, bool inactive = false)
    {
        if (!on && !inactive)
            return null;
        if (Get(type) is { } own)
            return own;

        for (int i = 0; i < children.Count; i++)
            if (!children[i].Doomed && children[i].Below(type, inactive) is { } found)
                return found;
        return null;
    }

    /// <summary>
    /// Replaces the list's contents with the components of this type on this node and below, depth first. Skips
    /// inactive nodes, unless <paramref name="inactive"/> is set.
    /// </summary>
    public void AllBelow<T>(List<T> into, bool inactive = false)
        where T : class
    {
        into.Clear();
        AppendBelow(into, inactive);
    }

    internal void AppendBelow<T>(List<T> into, bool inactive)
        where T : class
    {
        if (!on && !inactive)
            return;

        AppendOwn(into);
        for (int i = 0; i < children.Count; i++)
            if (!children[i].Doomed)
                children[i].AppendBelow(into, inactive);
    }

    /// <summary>Finds the nearest component of this type above this node.</summary>
    public T? Above<T>()
        where T : class
    {
        for (var n = parent; n is not null; n = n.parent)
            if (n.Get<T>() is { } found)
                return found;
        return null;
    }

    public Component? Above(Type type)
    {
        for (var n = parent; n is not null; n = n.parent)
            if (n.Get(type) is { } found)
                return found;
        return null;
    }

    /// <summary>On a live node, <see cref="Component.OnCreated"/> has run when this returns.</summary>
    public T Add<T>()
        where T : Component, new()
    {
        var c = new T();
        Attach(c, components.Count);
        return c;
    }

    /// <summary>Null if the node is destroyed, or if the class is no component that can be made.</summary>
    public Component? Add(Type type)
    {
        if (Destroyed)
            return null;
        if (type.IsSubclassOf(typeof(Component)) && ComponentKind.Of(type).Make() is { } c)
            return Attach(c, components.Count);

        Report.Error($"{type.Name} cannot be added to {Path}: it is no component that can be made");
        return null;
    }

    /// <summary>
    /// Adds a new component of the other's class, at this index among the components. Copies no data.
    /// </summary>
    internal Component? AddLike(Component other, int place)
    {
        if (other.ClassKind.Make() is not { } c)
            return null;

        c.Origin = other;
        return Attach(c, place);
    }

    Component Attach(Component c, int place)
    {
        c.Node = this;
        if (Destroyed)
        {
            c.Destroyed = true;
            return c;
        }
        components.Insert(place, c);
        if (!IsLive)
            return c;

        c.MakeReady();
        c.Create();
        c.Enable();
        return c;
    }

    /// <summary>Removes a destroyed component from the list.</summary>
    internal void Forget(Component c) => components.Remove(c);
}
