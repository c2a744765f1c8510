namespace Orvel;

/// <summary>What was special about a hit; flag n is the bit 1 &lt;&lt; n.</summary>
public enum eHitResultSpecFlag
{
    None,
    HitWhenAtt,
    HitStand,
    HitTurn,
    HitLie,
    HitHigh,
    HitFromBack,
    HitWhenFly,
    DodgePVE,
    CounterPVE,
    CounterChasePVE,
    DodgePVP,
    DodgePerfectPVP,
    count,
}
