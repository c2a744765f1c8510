namespace Orvel;

/// <summary>Stands by its owner, strikes a pose now and then, and follows when he walks away.</summary>
public sealed class PetState_Stand(PetObj owner, PetStateConf conf) : PetState(owner, conf)
{
    const float PoseChance = 0.3f;

    public override void DoUpdate(float dt)
    {
        base.DoUpdate(dt);
        if (mOwner.mConf?.track is not { } track || !mOwner.mOwner.IsAlive() || mOwner.mOwner is PlayerObjForGUI)
            return;

        if (mOwner.GroundWayTo(mOwner.mOwner.GetPos()).Length() > track.beginfollowdist)
            mOwner.SetState(PetObj.PET_STATE_MOVE);
    }

    public override void OnStateEnd() =>
        mOwner.SetState(Rng.Value < PoseChance ? PetObj.PET_STATE_POSE : PetObj.PET_STATE_IDLE);
}
