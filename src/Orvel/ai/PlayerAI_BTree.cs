/*
 * For the name "BT/x", PlayerAI.Create adds this AI and sets sBTreeDataName to "x".
 */
namespace Orvel;

public partial class PlayerAI_BTree : PlayerAI
{
    public string sBTreeDataName = "";
}
