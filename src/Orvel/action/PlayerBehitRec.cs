namespace Orvel;

public partial class PlayerBehitRec
{
    public float fProtectClearTime;
    public float fHPRProtectPAccumulate;
    public int nCurProtectLevel;
    public float fBeHitSpeedYDec;
    public float fBeHitFreezeDec;
    public PlayerObj? plOwner;
}
