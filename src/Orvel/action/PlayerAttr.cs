namespace Orvel;

public partial class PlayerAttr
{
    public int MAX_SP_SLOT;
    public float fFury;
    public float fMaxFury;
    public float fHitLagTimeScale;
    public float fHitFlyXModifier;
    public float fHitFlyYModifier;
    public float fHitBackFreezeModifier;
    public float fHitBackXModifier;
    public PlayerObj? mPlayer;
    public RoleBattleAttr? mAttrOri;
    public PlayerBattleAttr? mBattleAttr;
    public float fHP;
    public float arSP;
}
