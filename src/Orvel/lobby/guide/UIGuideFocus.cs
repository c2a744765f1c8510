namespace Orvel;

/// <summary>Marks a widget that the guides lead the player to.</summary>
public sealed class UIGuideFocus : Component
{
    /// <summary>Of the zone to be lit.</summary>
    public float fZoneWidth;
    public float fZoneHeight;
    public float fTipClickScale = 1;
    public string sConfID = "";
    public string sTag = "";

    /// <summary>In the space of the root canvas.</summary>
    public Vector2 uipixelpos
    {
        get
        {
            var at = UIUtils.GetUIRootCanvas()?.PointToLocal(Node.Position) ?? default;
            return new(at.X, at.Y);
        }
    }
}
