/*
 * Lists what a projectile does in one go, as ShootObj.Execute carries it out. The arrays start
 * empty, so its loops need no null checks.
 */
namespace Orvel;

public partial class ShootActionClust
{
    public ShootActionConf[] arAction = [];
    public ShootEffConf[] arEffConf = [];
    public BattleAudioEvent? mAudio;
    public ShootCreateShoot[] arCreateShoot = [];
    public ShootCallScript[] arCallScript = [];
    public BattleCameraShakeConfig? mCamShake;
    public BattlePostEffectConf? mPostEff;
    public ShootEmitAurora? mAurora;
}
