namespace Orvel;

/// <summary>
/// The base of motions that are used again, since projectiles change them often. Each start must set everything that
/// the steps read.
/// </summary>
public abstract class ShootMotionPooled<T> : ShootMotion
    where T : ShootMotionPooled<T>, new()
{
    static readonly Stack<T> _stkCache = new();

    protected ShootObj mOwner = null!;

    protected Vector3 ToTarget => mOwner.mTarget.GetTargetPos() - mOwner.GetPos();

    public static T CreateNew() => _stkCache.TryPop(out var idle) ? idle : new();

    public override void Release()
    {
        mOwner = null!;
        _stkCache.Push((T)this);
    }
}
