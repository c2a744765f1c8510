/*
 * Shows one of six signs at a time, all placed by moving this node over the hero. OnStep measures
 * the time since the last sign, and ShowTip uses it to drop requests that come too soon.
 */
namespace Orvel;

/// <summary>Flashes a sign over the hero's head for a special hit, such as a counterattack.</summary>
public sealed class UIBattleSelfActTip : Component
{
    public const int TIP_TYPE_DODGE = 1;
    public const int TIP_TYPE_DODGEP = 2;
    public const int TIP_TYPE_COUNTER = 3;
    public const int TIP_TYPE_HITFLY = 4;
    public const int TIP_TYPE_BKBATI = 5;
    public const int TIP_TYPE_STUN = 6;

    public Animator? antTipDodge;
    public Animator? antTipDodgePerf;
    public Animator? antTipCounter;
    public Animator? antTipHitFly;
    public Animator? antTipBkBati;
    public Animator? antTipStun;

    /// <summary>Seconds between two signs at least; a sign that comes sooner is skipped.</summary>
    public float fShowIntervalMin = 0.2f;

    /// <summary>
    /// Starts far above the interval so that the first sign is not held back.
    /// </summary>
    [NotData]
    public float fLastTipEllaps = 999;

    protected override void OnStep() => fLastTipEllaps += Clock.Delta;

    public void ShowTip(int nType)
    {
        // A skipped request leaves the timer alone, so a burst of hits cannot postpone the next
        // sign.
        if (fLastTipEllaps < fShowIntervalMin || HudParts.Hero is not { mModel: { } model } hero || !model.IsAlive())
            return;

        // Relies on the types being consecutive: a new one beyond TIP_TYPE_STUN needs this bound
        // raised, or its sign stays visible.
        for (int type = TIP_TYPE_DODGE; type <= TIP_TYPE_STUN; type++)
            SignOf(type).Show(false);
        fLastTipEllaps = 0;
        Node.StandOver(hero.GetPos() + new Vector3(0, model.fHeight, 0));
        SignOf(nType).ShowAndPlay("Start");
    }

    Animator? SignOf(int type) =>
        type switch
        {
            TIP_TYPE_DODGE => antTipDodge,
            TIP_TYPE_DODGEP => antTipDodgePerf,
            TIP_TYPE_COUNTER => antTipCounter,
            TIP_TYPE_HITFLY => antTipHitFly,
            TIP_TYPE_BKBATI => antTipBkBati,
            TIP_TYPE_STUN => antTipStun,
            _ => null,
        };
}
