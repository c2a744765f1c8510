namespace Orvel;

public partial class PickableUsableItemObjMgr
{
}
