/*
 * Creates the hit flash and the pickup pulse of a weapon, registers them, and advances both. While
 * both are enabled the pulse wins, with priority 12 against 5.
 */
namespace Orvel;

/// <summary>The inputs for the look of a weapon.</summary>
public sealed class WeaponMaterialInputMgr(WeaponMaterialControl owner) : ModelMaterialInputs
{
    public readonly WeaponMaterialControl mOwner = owner;
    public WeaponMaterialInput_Behit? mBeHit;
    public WeaponMaterialInput_Pickable? mPickable;

    public void RegisterDefaultBattleInput()
    {
        mBeHit = new();
        mPickable = new(mOwner.mWeapon);
        RegInput(mBeHit);
        RegInput(mPickable);
    }

    public override void DoUpdate(float ftime)
    {
        // Null until RegisterDefaultBattleInput has run.
        mBeHit?.DoUpdate(ftime);
        mPickable?.DoUpdate(ftime);
    }
}
