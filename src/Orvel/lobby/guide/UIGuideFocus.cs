namespace Orvel;

/// <summary>Marks a widget that the guides lead the player to.</summary>
public sealed class UIGuideFocus : Component
{
    /// <summary>For scripts: the width of the zone that a guide shows.</summary>
    public float fZoneWidth;

    /// <summary>For scripts: the height of the zone that a guide shows.</summary>
    public float fZoneHeight;
    public float fTipClickScale = 1;
    public string sConfID = "";

    /// <summary><see cref="GuideMgr.FindGuideFocusInChildren"/> finds the marker by this.</summary>
    public string sTag = "";

    /// <summary>The marker's position in the space of the root canvas.</summary>
    public Vector2 uipixelpos
    {
        get
        {
            var at = UIUtils.GetUIRootCanvas()?.PointToLocal(Node.Position) ?? default;
            return new(at.X, at.Y);
        }
    }
}
