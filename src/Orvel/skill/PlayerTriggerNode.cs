namespace Orvel;

public partial class PlayerTriggerNode
{
}
