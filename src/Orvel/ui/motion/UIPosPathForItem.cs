namespace Orvel;

/// <summary>
/// Puts the rows of a list on marked positions, and turns the connector of each row towards the next row.
/// </summary>
public sealed class UIPosPathForItem : Component
{
    /// <summary>A connector's length at scale 1.</summary>
    const float ConnectorLength = 300;

    public UIList? m_ListItem;

    /// <summary>Its children mark the positions. Further rows repeat the pattern to the right.</summary>
    public Node? m_PositionParent;

    /// <summary>Any node that is named like the connector in each row. Only its name is used.</summary>
    public Node? m_PathName;

    /// <summary>The distance from the last position to the first one of the next repeat, in world units.</summary>
    public float m_DeltaDistance = 1.5f;
    public bool m_ShowForFirstTime = true;

    public void ShowPosForItem()
    {
        if (!m_ShowForFirstTime)
            return;

        m_ShowForFirstTime = false;
        _ShowPosForItem();
    }

    public void _ShowPosForItem()
    {
        if (!m_ListItem.IsAlive() || !m_PositionParent.IsAlive() || m_PositionParent.ChildCount == 0)
            return;

        for (int i = 0; i < m_ListItem.ActiveCount; i++)
            m_ListItem.At(i)!.Node.Position = PlaceOf(i, m_PositionParent);
        if (!m_PathName.IsAlive())
            return;

        for (int i = 0; i < m_ListItem.ActiveCount - 1; i++)
        {
            var row = m_ListItem.At(i)!.Node;
            if (row.Find(m_PathName.Name) is not { } connector)
                continue;

            var way = m_ListItem.At(i + 1)!.Node.LocalPosition - row.LocalPosition;
            connector.LocalEuler = new(0, 0, 90 - UIUtils.DeltaPos2Angle(way.X, way.Y));
            connector.LocalScale = new(way.Length() / ConnectorLength, 1, 1);
        }
    }

    Vector3 PlaceOf(int row, Node places)
    {
        int count = places.ChildCount;
        var at = places.Child(row % count).Position;
        float span = places.Child(count - 1).Position.X - places.Child(0).Position.X;
        return at with { X = at.X + (m_DeltaDistance + span) * (row / count) };
    }
}
