namespace Orvel;

/// <summary>What is seen, heard and felt of a hit.</summary>
public sealed class PlayerHitProEffect
{
    public PlayerHitProEffectObjConf[] arEffObj = [];
    public BattleCameraShakeConfig? mCamShake;
    public BattleSlowMotionConfig? mSlowMotion;
    public BattlePostEffectConf? mPostEff;
    public string audio_ev = "";
    public float audio_vol;
    public int nVibrate;
}
