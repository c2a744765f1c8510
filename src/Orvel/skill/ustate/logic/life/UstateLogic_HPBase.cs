namespace Orvel;

/// <summary>The base of the logics that change the HP by themselves: below 0 is damage, above 0 heals.</summary>
public abstract class UstateLogic_HPBase : UstateLogic
{
    /// <summary>
    /// Changes the HP as a hit does: the shield comes first, the number can be shown, the damage counts towards the
    /// caster's combo, and the character may die. That may end this very ustate.
    /// </summary>
    protected void ApplyHP(float amount)
    {
        var target = Player;
        var us = mOwner;
        var caster = mOwner.Caster;
        if (target.mAttr == null)
            return;

        // Healing does not revive a character that already counts as dead.
        if (amount > 0 && target.bAlreadyNotifyDead)
            return;

        bool shown = ParamI("isshow", 1) == 1;
        float before = target.GetHP();
        target.DealDamage(amount, DamageReason.Ustate, us);
        if (amount < 0 && caster.IsAlive())
            caster.mBattleUser?.mPlayerCombo?.AccumulateComboDamage((int)MathF.Round(-amount));
        float change = target.GetHP() - before;
        if (shown && Battle.UI is { } ui && ui.IsAlive())
        {
            if (change > 1)
                ui.ShowHeal(target, amount);
            else if (change < -1)
                ui.ShowHitNumOnly(target, -amount);
        }
        if (target.IsHPZero)
            target.OnHPZero(true);
    }
}
