namespace Orvel;

/// <summary>
/// A way to move a projectile in one of its states, asked once a step. Frames are those of the state, 50 a second.
/// </summary>
public abstract class ShootMotion
{
    /// <summary>False when the motion has ended; the projectile does not move then.</summary>
    public abstract bool GetDeltaMove(float fFrameStart, float fFrameEnd, out Vector3 vDeltaMove);

    /// <summary>Called when the projectile no longer needs the motion.</summary>
    public abstract void Release();

    /// <summary>
    /// For a projectile that bounces off a wall; nothing in the client calls it. The side is 1 or 2 if the wall turns
    /// back its move along x, 3 or 4 along z.
    /// </summary>
    public virtual void OnWallBounce(Vector3 bpos, int nBounce) { }

    protected static float Seconds(float fFrameStart, float fFrameEnd) =>
        (fFrameEnd - fFrameStart) / PlayerDef.PLAYER_ANM_FPS;
}
