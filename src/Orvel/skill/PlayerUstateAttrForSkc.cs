namespace Orvel;

public partial struct PlayerUstateAttrForSkc
{
}
