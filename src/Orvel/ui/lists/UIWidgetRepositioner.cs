namespace Orvel;

/// <summary>The base of components that lay their children out on request.</summary>
public class UIWidgetRepositioner : Component
{
    public virtual void Reposition() { }

    /// <summary>
    /// Sorts by name. Upper and lower case count only if the names are otherwise equal: capitals then come first. Nodes
    /// with the same name keep their order.
    /// </summary>
    protected static void SortByName(List<Node> nodes) =>
        nodes.Sort(
            static (a, b) =>
            {
                int order = string.Compare(a.Name, b.Name, StringComparison.OrdinalIgnoreCase);
                if (order == 0)
                    order = string.CompareOrdinal(a.Name, b.Name);
                return order != 0 ? order : a.Index.CompareTo(b.Index);
            }
        );

    /// <summary>
    /// Gathers the children of a node, all or only those that show. On a hidden page, the active ones count as shown.
    /// </summary>
    protected void GetChildren(Node? parent, bool onlyShown, List<Node> into)
    {
        into.Clear();
        for (int i = 0; i < parent?.ChildCount; i++)
        {
            var child = parent.Child(i);
            if (!onlyShown || child.IsLive || (!Node.IsLive && child.Active))
                into.Add(child);
        }
    }
}
