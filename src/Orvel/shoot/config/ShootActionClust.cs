namespace Orvel;

/// <summary>All that a projectile does at one moment.</summary>
public sealed class ShootActionClust
{
    public ShootActionConf[] arAction = [];
    public ShootEffConf[] arEffConf = [];
    public BattleAudioEvent mAudio;
    public ShootCreateShoot[] arCreateShoot = [];
    public ShootCallScript[] arCallScript = [];
    public BattleCameraShakeConfig? mCamShake;

    /// <summary>Kept for scripts; projectiles don't show it.</summary>
    public BattlePostEffectConf? mPostEff;
    public ShootEmitAurora? mAurora;
}
