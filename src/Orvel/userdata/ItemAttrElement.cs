namespace Orvel;

public partial class ItemAttrElement
{
}
