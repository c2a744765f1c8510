namespace Orvel;

/// <summary>Marks a widget that the guides lead the player to.</summary>
public sealed class UIGuideFocus : Component
{
    /// <summary>Width of the zone that the guide lights.</summary>
    public float fZoneWidth;

    /// <summary>Height of that zone.</summary>
    public float fZoneHeight;
    public float fTipClickScale = 1;
    public string sConfID = "";

    /// <summary>By this the scripts find the marker.</summary>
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
