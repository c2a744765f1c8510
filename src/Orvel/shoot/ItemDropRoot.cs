namespace Orvel;

public partial class ItemDropRoot
{
}
