namespace Orvel;

/// <summary>Adds once to the protection points for hits on the ground; see <see cref="PlayerBehitRec"/>.</summary>
public sealed class UstateLogic_ProtectPointHitBackChange : UstateLogic
{
    public override void Start() => Player.mBehitRec?.mRecBeHitGround.ChangeProtectPBy(mValue);
}
