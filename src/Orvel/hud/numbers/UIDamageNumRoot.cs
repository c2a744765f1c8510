namespace Orvel;

/// <summary>Picks the display for each kind of number that flies over a character.</summary>
public sealed class UIDamageNumRoot : Component
{
    // A kind without a display is not shown.
    public BattleNumDisplay? DamageNumDisplay_NormalHit;
    public BattleNumDisplay? DamageNumDisplay_Critical;
    public BattleNumDisplay? DamageNumDisplay_Self;
    public BattleNumDisplay? DamageNumDisplay_Spec;
    public BattleNumDisplay? DamageNumDisplay_Heal;

    public void GUIShowDamageNum(PlayerHitResult HitResult, bool bIsSelf)
    {
        var display = HitResult.eDamageType switch
        {
            _ when bIsSelf => DamageNumDisplay_Self,
            (int)eBattlePlayerDamageType.dcr or (int)eBattlePlayerDamageType.critical => DamageNumDisplay_Critical,
            _ => DamageNumDisplay_NormalHit,
        };
        if (display.IsAlive())
            display.AddGUINumberSpring(HitResult);
    }

    public void GUIShowDamageNumSimple(float fDam, Vector3 vPos, bool bIsAlly)
    {
        var display = bIsAlly ? DamageNumDisplay_Self : DamageNumDisplay_NormalHit;
        if (display.IsAlive())
            display.AddGUINumberSpringSimple(fDam, vPos);
    }

    public void GUIShowHeal(float fHeal, Vector3 vPos)
    {
        if (DamageNumDisplay_Heal.IsAlive())
            DamageNumDisplay_Heal.AddGUINumberSpringSimple(fHeal, vPos);
    }
}
