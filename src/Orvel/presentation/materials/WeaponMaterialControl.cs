/*
 * Drives the look of a weapon's model: RebuildPartList collects the parts, and Update advances the
 * inputs before the effect is applied.
 */
namespace Orvel;

/// <summary>The look of a weapon that nobody holds.</summary>
public sealed class WeaponMaterialControl : ModelMaterialControl
{
    public readonly WeaponObj mWeapon;
    public readonly WeaponMaterialInputMgr mMInput;

    public WeaponMaterialControl(WeaponObj owner)
    {
        mWeapon = owner;
        // Needs mWeapon to be set already, because registering the inputs reads it through mOwner.
        mMInput = new(this);
        mMInput.RegisterDefaultBattleInput();
    }

    protected override ModelMaterialInputs Inputs => mMInput;

    public override void RebuildPartList()
    {
        if (!mWeapon.IsAlive() || !mWeapon.mModel.IsAlive())
            return;

        lstParts.Clear();
        lstParts.AddRange(mWeapon.mModel.arPart);
        ProcEffectChange();
    }

    public void Update(float fTime)
    {
        // Without parts the input clocks stand still too.
        if (lstParts.Count == 0)
            return;

        mMInput.DoUpdate(fTime);
        ProcEffectChange();
    }
}
