/*
 * Pulses from white to grey and back once a second while the weapon has no living owner and is
 * idle.
 */
namespace Orvel;

/// <summary>The pulse of a weapon that lies there to be picked up.</summary>
public sealed class WeaponMaterialInput_Pickable : IPlayerMaterialInput
{
    public const float DURATION = 1;

    public readonly WeaponObj mWeapon;
    public float fTime;
    readonly Gradient mColor = new();

    public WeaponMaterialInput_Pickable(WeaponObj weapon)
    {
        mWeapon = weapon;
        mColor.SetKeys([(0, Color.White), (0.5f, new(0.5f, 0.5f, 0.5f)), (1, Color.White)], [(0, 1)]);
    }

    /// <summary>
    /// Back to 0 when not enabled, so the next pulse starts at white.
    /// </summary>
    public void DoUpdate(float tm) => fTime = Enabled() ? fTime + tm : 0;

    public string Name() => "pickable";

    public int Priority() => 12;

    public bool Enabled() => !mWeapon.mOwner.IsAlive() && mWeapon._CurState?.mConf.idx == WeaponDef.STATE_IDLE;

    public float Duration() => 99999;

    public float Time() => fTime;

    public int EffectType() => (int)ePlayerMaterialEffectType.defaultlt_changecolor;

    /// <summary>
    /// fTime keeps growing, so it is wrapped here: 2.25 s reads the gradient at 0.25.
    /// </summary>
    public Color GetColor(int i) => mColor.At(fTime % DURATION);
}
