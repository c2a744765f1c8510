namespace Orvel;

/// <summary>Changes once how well the character is protected against hits on the ground.</summary>
public sealed class UstateLogic_ProtectPointHitBackChange : UstateLogic
{
    public override void Start() => Player.mBehitRec?.mRecBeHitGround.ChangeProtectPBy(mValue);
}
