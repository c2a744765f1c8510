namespace Orvel;

// What hits and ustates show on the screen.
public partial class UIBattle
{
    /// <summary>
    /// Shows the number and the tip of a hit. If the player's team has dealt it, the target bar switches to the victim.
    /// </summary>
    public void ShowHitResult(PlayerHitResult? hit)
    {
        if (hit is not { fDamage: > 0 })
            return;

        var attacker = hit.plAttacker;
        var target = hit.plTarget;
        if (attacker.IsAlive() && target.IsAlive())
        {
            if (attacker.GetTeam() == Teams.Own && TargetHP.IsAlive())
                TargetHP.SetTargetPlayerDamage(target, target.GetHP(), hit.fDamage);

            bool isHidden = target.mUstateMgr is { mUstateAttr.bHideAll: true };
            if (!isHidden && mUIDamNum.IsAlive())
                mUIDamNum.GUIShowDamageNum(hit, bIsSelf: target.mOwner is PlayerMajor);
        }
        if (mSelfActTip.IsAlive() && TipOf(hit) is { } tip)
            mSelfActTip.ShowTip(tip);
    }

    static int? TipOf(PlayerHitResult hit) =>
        hit switch
        {
            { DamageModifyType: eBattlePlayerDamageModifyType.counter } => UIBattleSelfActTip.TIP_TYPE_COUNTER,
            { sUstateTip: "Smash" } => UIBattleSelfActTip.TIP_TYPE_STUN,
            { DamageModifyType: eBattlePlayerDamageModifyType.hitfly } => UIBattleSelfActTip.TIP_TYPE_HITFLY,
            _ => null,
        };

    /// <summary>Shows a number for a change of HP that is not a hit itself, such as the damage of a ustate.</summary>
    public void ShowHitNumOnly(PlayerObj? TargetP, float fDam)
    {
        if (TargetP.IsAlive() && mUIDamNum.IsAlive() && TargetP.mUstateMgr is { mUstateAttr.bHideAll: false })
            mUIDamNum.GUIShowDamageNumSimple(MathF.Abs(fDam), TargetP.GetBeHitPos(), TargetP.GetTeam() == Teams.Own);
    }

    public void ShowHeal(PlayerObj? TargetP, float fHP)
    {
        if (fHP > 0 && TargetP.IsAlive() && mUIDamNum.IsAlive())
            mUIDamNum.GUIShowHeal(fHP, TargetP.GetBeHitPos());
    }

    public void UstateTextFly(string msg, string icon, Vector3 wpos)
    {
        if (mSelfUstateTextFly.IsAlive())
            mSelfUstateTextFly.PlayMsg(msg, icon, wpos);
    }

    /// <summary>
    /// Starts an effect on the screen. On the layer "GUIBG" it lies behind the controls, on any other one in front of
    /// them.
    /// </summary>
    public EfObj? StartPubUIEffect(string file, string layer)
    {
        var spawner = layer == "GUIBG" ? mEfObjSpawnGUIBG : mEfObjSpawnGUI;
        if (!spawner.IsAlive())
            return null;

        spawner.sEffectPath = file;
        spawner.PlayEffect();
        return spawner.mEfObj;
    }

    /// <summary>Ends what <see cref="StartPubUIEffect"/> has started.</summary>
    internal void StopPubUIEffects()
    {
        if (mEfObjSpawnGUIBG.IsAlive())
            mEfObjSpawnGUIBG.ClearEffect();
        if (mEfObjSpawnGUI.IsAlive())
            mEfObjSpawnGUI.ClearEffect();
    }

    public void StopPubUIEffByTag(string tag)
    {
        Stop(mEfObjSpawnGUIBG);
        Stop(mEfObjSpawnGUI);

        void Stop(UIEffectObjSpawn? spawner)
        {
            if (spawner.IsAlive() && spawner.mEfObj.IsAlive() && spawner.mEfObj.sEffTag == tag)
                spawner.ClearEffect();
        }
    }
}
