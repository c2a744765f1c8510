/*
 * Carries out a projectile's action clusters. ExecuteActionList asks the budget for entry, Execute
 * then goes through the cluster's parts in a fixed order, and the budget is released again.
 * Children are made through the battle's ShootMgr, which shares its budget with them, so nested
 * clusters and offspring count together. The boolean result travels back up to tell the caller
 * whether the projectile may go on.
 */
namespace Orvel;

public sealed partial class ShootObj
{
    /// <summary>The budget of its manager. A preview has no manager, and gets a budget of its own.</summary>
    internal ShootBudget? mBudget;

    /// <summary>
    /// Carries out a cluster. False if there is none, if the budget refuses it, or if one of its actions is "destroy".
    /// </summary>
    public bool ExecuteActionList(ShootActionClust? cluster)
    {
        mBudget ??= new();
        if (cluster == null || !mBudget.EnterCluster(this))
            return false;

        // Entry and exit must pair up even if a script or effect throws. Otherwise the shared
        // budget would stay inside a cluster, and every projectile fired later would count as
        // offspring.
        try
        {
            return Execute(cluster);
        }
        finally
        {
            mBudget.LeaveCluster();
        }
    }

    bool Execute(ShootActionClust cluster)
    {
        foreach (var effect in cluster.arEffConf)
            if (EmitEffect(effect.sFile, TransformPointBySpeedDir(effect.vOffset))?.Get<EfObj>() is { } shown)
                shown.SetScale(effect.fScale);
        if (!string.IsNullOrEmpty(cluster.mAudio.ev))
            GameAudioMgr.Instance.Trigger(
                cluster.mAudio.ev,
                cluster.mAudio.vol,
                lAudioCaller,
                "",
                true,
                GetPos(),
                true
            );
        // Children come before the actions, so they start from the position and target that the
        // projectile has before a "state" action can change them.
        foreach (var child in cluster.arCreateShoot)
            _Create(child);
        cluster.mAurora?.Emit(Battle, Player, GetPos());
        foreach (var call in cluster.arCallScript)
            if (!string.IsNullOrEmpty(call.func))
                ScriptMgr.Instance.ScriptStaticCall(call.func, ScriptUtils.GetParams2(this, call.fps));
        if (cluster.mCamShake is { } shake && Ustate.CheckViewTargetTypeOK(shake.nHideFromOther, Player))
            CamShakeMgr.Instance.AddCamShake(shake.vShakeDir, shake.fShakeDuration, GetPos());

        // The &= operator doesn't short-circuit, so the actions after a "destroy" still run. For
        // "destroy" followed by "hittarget", the results false and true give false, yet the target
        // has been hit.
        bool ok = true;
        foreach (var action in cluster.arAction)
            ok &= ExecuteShootAction(action.sType, action.nID, action.sContent);
        return ok;
    }

    /// <summary>
    /// The child inherits owner, damage scale, skill source and target. Only a named point is
    /// passed on; otherwise vTargetPos stays default, and Fire fills it with the living target's
    /// present position.
    /// </summary>
    void _Create(in ShootCreateShoot child)
    {
        Battle?.mShootMgr?.Fire(
            child.nID,
            new()
            {
                mPlayer = Player,
                vInitPos = child.nOffsetType switch
                {
                    ShootCreateShoot.SceneAxes => GetPos() + child.vOffset,
                    ShootCreateShoot.OwnAxes => TransformPoint(child.vOffset),
                    _ => TransformPointBySpeedDir(child.vOffset),
                },
                vDir = TransformDir(child.vLookAt),
                fDamageScale = mStartParam.fDamageScale,
                compTarget = mTarget.compTarg,
                vTargetPos = mTarget.IsNamed ? mTarget.vTargetPos : default,
                HasPoint = mTarget.IsNamed,
                mSkSS = mStartParam.mSkSS,
                fps = null,
            }
        );
    }

    /// <summary>
    /// Returns false only for "destroy", which ends nothing here: acting on the result is up to the
    /// caller. An unknown type does nothing and returns true.
    /// </summary>
    public bool ExecuteShootAction(string sType, int nID, string sContent)
    {
        switch (sType)
        {
            case "destroy":
                return false;
            case "state":
                ChangeState(nID);
                break;
            case "hittarget":
                if (mTarget.compTarg is PlayerObj pl && pl.IsAlive())
                    HitDirect(pl, nID);
                break;
        }
        return true;
    }
}
