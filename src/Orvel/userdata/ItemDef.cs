namespace Orvel;

public partial class ItemDef
{
}
