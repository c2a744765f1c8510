using Vorn.Lua;

namespace Orvel;

/// <summary>Whom an owner goes for, whom it hit last, and who hit it last.</summary>
[Script]
public partial class PlayerTargetMgr(GameSceneEntity owner)
{
    public readonly GameSceneEntity mOwner = owner;

    public PlayerObj? GetTarget() => null;
    /// <summary>Counts round and round; none for a negative index.</summary>
    public PlayerObj? GetTargetByIndex_Wrap(int i) => null;
    public PlayerObj? ScanTarget(Vector3 vpos, float rad, string sMode, object? oFps) => null;

    public PlayerObj? GetDefaultTarget() => null;
    public void ClearTarget() { }
    public void ValidateTarget(float dt) { }
    public void SetLastHitPlayer(PlayerObj? pl) { }
    public PlayerObj? GetLastAttacker() => null;
}
