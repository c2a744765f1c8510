namespace Orvel;

public partial class PlayerPersistUstateItem
{
}
