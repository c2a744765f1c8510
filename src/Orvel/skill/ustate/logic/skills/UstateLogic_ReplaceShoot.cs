namespace Orvel;

/// <summary>One projectile flies in place of another.</summary>
public sealed class UstateLogic_ReplaceShoot : UstateLogic_ReplaceId
{
    public override void Start() => Player.mReplaceMgr.AddShootReplace(nFrom, nTo);

    public override void Finish() => Player.mReplaceMgr.RemoveShootReplace(nFrom, nTo);
}
