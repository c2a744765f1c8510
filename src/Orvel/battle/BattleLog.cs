namespace Orvel;

public static partial class BattleLog
{
}
