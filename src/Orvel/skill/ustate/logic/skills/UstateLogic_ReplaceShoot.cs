namespace Orvel;

/// <summary>One projectile flies in place of another.</summary>
public sealed class UstateLogic_ReplaceShoot : UstateLogic_ReplaceId
{
    private protected override HeldMap<int, int> Replaced => Player.mReplaceMgr.mapShootReplace;
}
