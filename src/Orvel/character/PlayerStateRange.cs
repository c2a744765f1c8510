using Vorn.Lua;

namespace Orvel;

/// <summary>How far an act reaches.</summary>
[Script]
public sealed partial class PlayerStateRange
{
    public int cls, nState;
    public PlayerActConf? conf;
    public float fInnerX, fRx = 2, fRz = 2, fWeight = 1;
    public bool bShoot, bBati;
    /// <summary>From here on moving ends the act.</summary>
    public float fSwitchMoveFrame = 9999;

    public PlayerStateRange(int cls, int nState) => (this.cls, this.nState) = (cls, nState);
}
