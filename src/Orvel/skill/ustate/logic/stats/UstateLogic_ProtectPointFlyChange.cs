namespace Orvel;

/// <summary>Changes once how well the character is protected against hits in the air.</summary>
public sealed class UstateLogic_ProtectPointFlyChange : UstateLogic
{
    public override void Start() => Player.mBehitRec?.mRecBeHitFly.ChangeProtectPBy(mValue);
}
