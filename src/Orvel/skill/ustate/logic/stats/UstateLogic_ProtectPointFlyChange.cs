namespace Orvel;

/// <summary>Adds once to the protection points for hits in the air; see <see cref="PlayerBehitRec"/>.</summary>
public sealed class UstateLogic_ProtectPointFlyChange : UstateLogic
{
    public override void Start() => Player.mBehitRec?.mRecBeHitFly.ChangeProtectPBy(mValue);
}
