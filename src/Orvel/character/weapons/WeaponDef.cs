namespace Orvel;

/// <summary>The numbers of a weapon's states.</summary>
public static class WeaponDef
{
    public const int STATE_IDLE = 100;
    public const int STATE_HOLD = 200;
    public const int STATE_THROW = 230;
}
