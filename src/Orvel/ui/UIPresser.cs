namespace Orvel;

public partial class UIPresser : Component
{
}
