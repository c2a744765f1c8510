namespace Orvel;

/// <summary>How one afterimage looks.</summary>
public sealed class PlayerGhostStartParam
{
    /// <summary>One of PlayerGhost.STYLE and one of PlayerGhost.HIDEPART.</summary>
    public int eStyle;
    public int eHide;
    public Color cStart = Color.White;
    public Color cEnd = new(1, 1, 1, 0);
    public float fLifeTime = 0.3f;
    public float fScaleStart = 1;
    public float fScaleEnd = 1;

    /// <summary>Poses the copy; without a name it keeps its pose.</summary>
    public string sAnm = "";
    public float fAnmFrame;
    public Vector3 vOffset;
}
