namespace Orvel;

/// <summary>
/// The pet runs after its owner, slows down behind him, and teleports when he is far away. The state ends when the pet
/// has arrived, and has no events.
/// </summary>
public sealed class PetState_Move(PetObj owner, PetStateConf conf) : PetState(owner, conf)
{
    /// <summary>In metres a second. A pet that slows down below this has arrived.</summary>
    const float Slow = 0.4f;

    public float fLastSpeed;

    public override void Start()
    {
        base.Start();
        fLastSpeed = 0;
    }

    public override void DoUpdate(float dt)
    {
        _UpdateAnm(dt);
        _TrackPlayer(dt, out bool over);
        if (over)
            mOwner.SetState(PetObj.PET_STATE_IDLE);
    }

    void _TrackPlayer(float dt, out bool over)
    {
        over = false;
        if (mOwner.mConf is not { } pet || !mOwner.mOwner.IsAlive())
            return;

        if (pet.track is not { } track)
        {
            over = true;
            return;
        }
        var place = mOwner.GetPos();
        var goal = mOwner.mOwner.GetPos() - mOwner.mOwner.GetFaceVector() * track.followdist;
        var way = goal - place;
        float dist = way.Length();
        if (dist > track.blinkdist && dist > 0)
        {
            mOwner.PlayTeleportEffect();
            mOwner.SetPos(goal - way * (track.followdist / dist));
            over = true;
            return;
        }

        float cap = dist < track.brakedist ? dist * track.speedmax / track.brakedist : track.speedmax;
        float speed = MathF.Min(fLastSpeed + track.accelerate * dt, cap);
        place += dist > speed * dt ? way * (speed * dt / dist) : way;
        if (track.stickground)
            mOwner._SetPosOnGround(place);
        else
            mOwner.SetPos(place);
        over = speed < Slow && speed < fLastSpeed;
        fLastSpeed = speed;
    }
}
