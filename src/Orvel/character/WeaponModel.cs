namespace Orvel;

public partial class WeaponModel : GameModel
{
    public WeaponRebind[] arRebind = [];
    public WeaponSkinMeshRebind[] arSMBind = [];
    public string sOldAnmName = "";
}
