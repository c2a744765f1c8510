namespace Orvel;

public partial class WeaponMaterialControl
{
    public WeaponObj? mWeapon;
    public WeaponMaterialInputMgr? mMInput;
    public List<GameModelPart> lstParts = [];
    public IPlayerMaterialInput? mLastInput;
    public IPlayerMaterialInput? mCurInput;
}
