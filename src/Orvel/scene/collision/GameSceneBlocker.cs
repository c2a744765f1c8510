namespace Orvel;

/// <summary>
/// An obstacle that is registered with <see cref="GameMode.mBlockerMgr"/> while it is active. Scripts can ask that
/// manager for collisions; the client itself lets everybody through.
/// </summary>
public class GameSceneBlocker : Component
{
    GameSceneBlockMgr? owner_cached;

    public GameSceneBlockMgr? owner =>
        owner_cached ??= GameContext.mClient == null ? null : GameContext.curGameMode?.mBlockerMgr;

    protected override void OnEnabled() => owner?.Reg(this);

    protected override void OnDisabled() => owner?.UnReg(this);

    public virtual bool CheckCollideWithPt(Vector2 vpos, float rad) => false;

    /// <summary>Whether a circle has to move, and where to.</summary>
    public virtual bool PushCalc(Vector2 vpos, Vector2 vpos_last, float rad, out Vector2 vout)
    {
        vout = vpos;
        return false;
    }

    protected Vector2 Center => new(Node.Position.X, Node.Position.Z);
}
