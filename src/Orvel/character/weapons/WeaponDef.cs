namespace Orvel;

/// <summary>The numbers of a weapon's states.</summary>
public static class WeaponDef
{
    public const int STATE_IDLE = 100, STATE_HOLD = 200, STATE_THROW = 230;
}
