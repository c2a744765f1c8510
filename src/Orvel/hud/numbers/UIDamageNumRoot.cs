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
        if (bIsSelf)
            Show(HitResult, DamageNumDisplay_Self, neighbour: null);
        else if (HitResult.IsCritical)
            Show(HitResult, DamageNumDisplay_Critical, neighbour: DamageNumDisplay_NormalHit);
        else
            Show(HitResult, DamageNumDisplay_NormalHit, neighbour: DamageNumDisplay_Critical);
    }

    /// <summary>
    /// Plain and critical numbers rise over the same enemy, so each kind makes room for the other too.
    /// </summary>
    static void Show(PlayerHitResult hit, BattleNumDisplay? display, BattleNumDisplay? neighbour)
    {
        if (!display.IsAlive())
            return;

        if (neighbour.IsAlive() && neighbour != display)
            neighbour.MakeRoomAt(hit.vHitPos);
        display.AddGUINumberSpring(hit);
    }

    public void GUIShowDamageNumSimple(float fDam, Vector3 vPos, bool bIsAlly)
    {
        var display = bIsAlly ? DamageNumDisplay_Self : DamageNumDisplay_NormalHit;
        if (!display.IsAlive())
            return;

        display.MakeRoomAt(vPos);
        display.AddGUINumberSpringSimple(fDam, vPos);
    }

    public void GUIShowHeal(float fHeal, Vector3 vPos)
    {
        if (DamageNumDisplay_Heal.IsAlive())
            DamageNumDisplay_Heal.AddGUINumberSpringSimple(fHeal, vPos);
    }
}
