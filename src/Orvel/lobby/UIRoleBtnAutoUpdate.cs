/*
 * Holds a target UIRoleBtn and two update switches, one initially on.
 */
namespace Orvel;

public partial class UIRoleBtnAutoUpdate : Component
{
    public bool bUpdateOnFieldChange = true;
    public bool bUpdateOnAttrChange;
    public UIRoleBtn? btnDest;
}
