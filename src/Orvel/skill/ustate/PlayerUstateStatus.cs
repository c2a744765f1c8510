namespace Orvel;

/// <summary>The warning bar or gauge that a ustate shows.</summary>
public sealed class PlayerUstateStatus
{
    public float fWarningBarV;
    public float fWarningBarVMax;
    public Color clWarningBarColor;
    public float fWarningRoundV;
    public float fWarningRoundVMax;

    public void SetZero() => fWarningBarV = fWarningBarVMax = fWarningRoundV = fWarningRoundVMax = 0;
}
