/*
 * Adapts the base controller's velocity, rotation and collision steps to a character, through the
 * shared _vVelocity and the owner's facing. OnMoveHit sorts each contact: a body is pushed, a wall
 * met in the air throws the character back, and ground met in the air goes to Land, which asks the
 * timeline whether to bounce. A character that is not off the ground keeps its velocity here and
 * only pushes bodies.
 */
namespace Orvel;

/// <summary>
/// Moves a character. Acts can make the character fly without gravity, hits can spin it, and in the air it bounces off
/// walls.
/// </summary>
public sealed class PlayerCharCtrl : GameSceneEntityCharCtrl
{
    public PlayerObj? mOwner;

    /// <summary>
    /// Without an owner or state manager the comparison is with null and gives false, so the base
    /// velocity update still runs.
    /// </summary>
    public override bool _IsFlyingUp() => mOwner?.mStateMgr?.GetSubActMoveMode() == (int)ePlayerSubActMoveMode.fly;

    public override void _TickUpdateVelocity(bool bIsGrounded, float dTime)
    {
        if (!_IsFlyingUp())
            base._TickUpdateVelocity(bIsGrounded, dTime);
    }

    public override void _TickUpdateRotationSpeed(bool bIsGrounded, float dTime)
    {
        base._TickUpdateRotationSpeed(bIsGrounded, dTime);
        if (fRotateSpeed is > LeastRotateSpeed or < -LeastRotateSpeed)
            mOwner?.SetFace(mOwner.GetFace() + fRotateSpeed * dTime);
    }

    public override void OnMoveHit(in MoveHit hit)
    {
        if (!mOwner.IsAlive())
            return;

        var before = _vVelocity;
        bool inAir = mOwner.mStateMgr?.IsOffGround() == true;
        // A small Y in the normal means a steep surface; a floor's normal has a Y near 1.
        bool wall = inAir && hit.Normal.Y < ClientSettings.fCharacterWallReboundMaxY;
        if (hit.Body.IsAlive())
        {
            if (wall)
            {
                _vVelocity = Num.Reflect(before, hit.Normal) * ClientSettings.fCharacterWallReboundStrDefault;
                mOwner.NotifyWallRebound(hit);
            }
            // Has to follow the change of _vVelocity, because after a rebound the push is the
            // velocity the character lost: 5 before and -2 after along x push the body with 7.
            // Without a rebound it is the reversed normal.
            hit.Body.Push(wall ? before - _vVelocity : -hit.Normal, hit.Point);
        }
        else if (wall)
        {
            var scenery = hit.Solid.Node.Get<GameSceneCollider>();
            var kind = scenery?.eType ?? GameSceneCollider.eRebounceType.default_rebounce;
            // An undefined kind would otherwise fall into the default arm below; here it leaves
            // the velocity alone and notifies nobody.
            if (!Enum.IsDefined(kind))
                return;

            // The kind can be rebounce only if it was read from a collider, so scenery is not null
            // in that arm.
            _vVelocity = kind switch
            {
                GameSceneCollider.eRebounceType.slip => before + hit.Normal,
                GameSceneCollider.eRebounceType.rebounce => Num.Reflect(before, hit.Normal)
                    * scenery!.fPlayerRebounceStr,
                _ => Num.Reflect(before, hit.Normal) * ClientSettings.fCharacterWallReboundStrDefault,
            };
            mOwner.NotifyWallRebound(hit);
        }
        else if (inAir && hit.Normal.Y > ClientSettings.fCharacterGroundReboundMinY)
            Land(hit, before);
    }

    /// <summary>
    /// Needs a living owner, which OnMoveHit has checked. With no timeline or no bounce, only the
    /// vertical speed is lost: (3, -8, 0) becomes (3, 0, 0).
    /// </summary>
    void Land(in MoveHit hit, Vector3 before)
    {
        bool bounces = false;
        Vector3 after = default;
        // A character that is about to be pushed up has not landed.
        if (_vForceInFrameAccumulate.Y <= 0)
            mOwner!.GetTimeLine()?.NotifyHitGround(hit, before, out bounces, out after);
        // Read only now: the next sub-act may have changed the velocity.
        _vVelocity = bounces ? after : _vVelocity with { Y = 0 };
    }
}
