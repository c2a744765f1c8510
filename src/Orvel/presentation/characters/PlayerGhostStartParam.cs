namespace Orvel;

/// <summary>How one afterimage looks.</summary>
public sealed class PlayerGhostStartParam
{
    /// <summary>One of <see cref="PlayerGhost.STYLE"/>.</summary>
    public int eStyle;

    /// <summary>One of <see cref="PlayerGhost.HIDEPART"/>.</summary>
    public int eHide;
    public Color cStart = Color.White;
    public Color cEnd = new(1, 1, 1, 0);
    public float fLifeTime = 0.3f;
    public float fScaleStart = 1;
    public float fScaleEnd = 1;

    /// <summary>The clip in which the copy is posed; empty keeps the model's pose.</summary>
    public string sAnm = "";
    public float fAnmFrame;
    public Vector3 vOffset;
}
