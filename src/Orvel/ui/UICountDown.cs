namespace Orvel;

public partial class UICountDown : Component
{
}
