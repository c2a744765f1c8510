namespace Orvel;

public partial class PlayerStateRange
{
    public int cls;
    public int nState;
    public PlayerActConf? conf;
    public float fInnerX;
    public float fRx;
    public float fRz;
    public float fWeight;
    public bool bShoot;
    public bool bBati;
    public float fSwitchMoveFrame;
}
