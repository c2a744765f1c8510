/*
 * Registers a projectile replacement with the player's mReplaceMgr on Start and withdraws it on
 * Finish, so Init must have read both ids before.
 */
namespace Orvel;

/// <summary>One projectile flies in place of another.</summary>
public sealed class UstateLogic_ReplaceShoot : UstateLogic
{
    public int nFrom, nTo;

    public override void Init(Ustate owner, float value, UstateLogicConf conf)
    {
        base.Init(owner, value, conf);
        (nFrom, nTo) = (ParamI("From"), ParamI("To"));
    }

    public override void Start() => Player.mReplaceMgr.AddShootReplace(nFrom, nTo);
    /// <summary>
    /// Passes both ids, so the removal names the same pair that Start added.
    /// </summary>
    public override void Finish() => Player.mReplaceMgr.RemoveShootReplace(nFrom, nTo);
}
