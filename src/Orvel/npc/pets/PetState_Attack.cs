namespace Orvel;

/// <summary>A state in which the pet does something for its owner. It ends with the teleport effect.</summary>
public sealed class PetState_Attack(PetObj owner, PetStateConf conf) : PetState(owner, conf)
{
    public override void OnStateEnd()
    {
        mOwner.PlayTeleportEffect();
        base.OnStateEnd();
    }
}
