namespace Orvel;

// A simpler kind of hit on scene objects, which only scripts deal. Attack boxes strike a SceneObj like any character.
public static partial class BattleDamage
{
    /// <summary>
    /// Computes a hit on a scene object; false if that cannot be hit. A miss is only marked as such: the damage is
    /// computed all the same.
    /// </summary>
    public static bool _CalculatePlayerHitSceneObjResult(
        PlayerObj AttackerP,
        SceneObj so,
        int nHitConfID,
        Vector3 vHitPos,
        out BattlePlayerHitSceneObjResult result
    )
    {
        result = default;
        if (so.Battle is not { } battle || !so.CanBeHitBy(AttackerP) || so.GetHP() <= 0)
            return false;
        if (so.mConf is not { HitConf: { bCanBeHit: true } hitConf })
            return false;

        result.bMiss = Draw(battle, "SceneObjMiss") < hitConf.fMissProb;
        if (FindHitPro(AttackerP, nHitConfID) is not { } hitpro || AttackerP.mAttr?.mBattleAttr is not { } offence)
            return false;

        result.HitPro = hitpro;
        result.vHitPos = vHitPos;
        result.fDamage = (offence.atk + offence.atkdev) * hitpro.mDamage.fAttackDamage;
        result.fDamage *= DrawLuck(battle, "SceneObjDam");
        return true;
    }

    /// <summary>
    /// Notifies the object and the attacker of the hit, and starts the attacker's hit lag. Always true.
    /// </summary>
    public static bool ProcPlayerHitSceneObjResult(PlayerObj pl, SceneObj so, BattlePlayerHitSceneObjResult result)
    {
        var hit = new PlayerHitResult
        {
            AttackerSubject = pl,
            plAttacker = pl,
            HitPro = result.HitPro,
            fDamage = result.fDamage,
            vHitPos = result.vHitPos,
        };
        so.NotifyBeHit(pl, hit);
        pl.NotifyHitSceneObj(so, hit);

        var lag = pl.GetTimeLine()?.GetAttackBox_Simple()?.mHitLagConf;
        if (lag != null && (PlayerActHitLagMode)lag.nTargetEnable != PlayerActHitLagMode.Target)
            StartHitLag(pl, lag.fDurationFrame / PlayerDef.PLAYER_ANM_FPS, lag.fTimeScale);
        return true;
    }
}
