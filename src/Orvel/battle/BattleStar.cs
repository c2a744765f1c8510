namespace Orvel;

public partial class BattleStar : Singleton<BattleStar>
{
}
