namespace Orvel;

/// <summary>Adds once to the points that protect the character after many hits on the ground.</summary>
public sealed class UstateLogic_ProtectPointHitBackChange : UstateLogic
{
    public override void Start() => Player.mBehitRec?.mRecBeHitGround.ChangeProtectPBy(mValue);
}
