namespace Orvel;

public partial class UIGameStatus : Component
{
}
