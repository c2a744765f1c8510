namespace Orvel;

/// <summary>What a projectile does at one moment, such as a frame or a hit.</summary>
public sealed class ShootActionClust
{
    public ShootActionConf[] arAction = [];
    public ShootEffConf[] arEffConf = [];
    public BattleAudioEvent mAudio;
    public ShootCreateShoot[] arCreateShoot = [];
    public ShootCallScript[] arCallScript = [];
    public BattleCameraShakeConfig? mCamShake;

    /// <summary>Read, but without effect.</summary>
    public BattlePostEffectConf? mPostEff;
    public ShootEmitAurora? mAurora;
}
