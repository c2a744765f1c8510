namespace Orvel;

/// <summary>Adds once to the points that protect the character after many hits in the air.</summary>
public sealed class UstateLogic_ProtectPointFlyChange : UstateLogic
{
    public override void Start() => Player.mBehitRec?.mRecBeHitFly.ChangeProtectPBy(mValue);
}
