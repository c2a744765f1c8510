/*
 * Ties a weapon's model parts to its material inputs, much as PlayerMaterialControl does for a
 * player, but its input manager may be null.
 */
namespace Orvel;

public partial class WeaponMaterialControl(WeaponObj owner)
{
    public WeaponObj? mWeapon;
    public WeaponMaterialInputMgr? mMInput;
    public List<GameModelPart> lstParts = [];
    public IPlayerMaterialInput? mLastInput;
    public IPlayerMaterialInput? mCurInput;

    public void RebuildPartList() { }
    public void Update(float dt) { }
}
