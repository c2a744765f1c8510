/*
 * Collects the material inputs of one weapon control in a list that starts empty.
 */
namespace Orvel;

public partial class WeaponMaterialInputMgr
{
    public WeaponMaterialControl? mOwner;
    public List<IPlayerMaterialInput> lstInput = [];
}
