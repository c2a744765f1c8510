namespace Orvel;

/// <summary>Does something for its owner, and returns in a flash.</summary>
public sealed class PetState_Attack(PetObj owner, PetStateConf conf) : PetState(owner, conf)
{
    public override void OnStateEnd()
    {
        mOwner.PlayTeleportEffect();
        base.OnStateEnd();
    }
}
