namespace Orvel;

public static partial class BattleDamage
{
}
