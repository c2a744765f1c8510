/*
 * Maps the number of an effect type to the object that applies it. The constructor fills the table
 * once, and Get reads it, falling back to the default applier for numbers outside the table and
 * for empty slots. The same applier instance is handed out for every part, so it must not keep
 * state that belongs to one part.
 */
namespace Orvel;

/// <summary>Holds the applier of each <see cref="ePlayerMaterialEffectType"/>.</summary>
public sealed class PlayerMaterialEffectApplierManager : Singleton<PlayerMaterialEffectApplierManager>
{
    /// <summary>
    /// Indexed by the enum's value, not by position. With count at 40, gaps such as 13 to 27 and 30
    /// stay null, as does invalid.
    /// </summary>
    readonly PlayerMaterialEffectApplier_Base?[] arEffectApp = new PlayerMaterialEffectApplier_Base?[
        (int)ePlayerMaterialEffectType.count
    ];

    public PlayerMaterialEffectApplier_Def mDefaultApplier { get; } = new();

    /// <summary>
    /// Creating the appliers also looks up their shaders, once. If a lookup gives null, Use leaves
    /// the material's shader as it is.
    /// </summary>
    public PlayerMaterialEffectApplierManager()
    {
        // Property initialisers run before this body, so the default applier exists by now.
        Set(ePlayerMaterialEffectType.def, mDefaultApplier);
        Set(ePlayerMaterialEffectType.color, new PlayerMaterialEffectApplier_Color());
        Set(ePlayerMaterialEffectType.dissolve, new PlayerMaterialEffectApplier_DissolveR());
        Set(ePlayerMaterialEffectType.rimlit, new PlayerMaterialEffectApplier_RimLit());
        Set(ePlayerMaterialEffectType.dissolve_wy, new PlayerMaterialEffectApplier_DissolveWY());
        Set(ePlayerMaterialEffectType.material_set, new PlayerMaterialEffectApplier_MaterialSet());
        Set(ePlayerMaterialEffectType.material_set_maintex, new PlayerMaterialEffectApplier_MaterialSet_MainTex());
        Set(ePlayerMaterialEffectType.transparent, new PlayerMaterialEffectApplier_Transparent());
        Set(ePlayerMaterialEffectType.outline_w, new PlayerMaterialEffectApplier_OutlineW());
        Set(ePlayerMaterialEffectType.dissolve_texr, new PlayerMaterialEffectApplier_DissolveTexR());
        Set(ePlayerMaterialEffectType.rimlit_solid, new PlayerMaterialEffectApplier_RimLitSolid());
        Set(
            ePlayerMaterialEffectType.override_toon_shade_color,
            new PlayerMaterialEffectApplier_OverrideToonShadeColor()
        );
        Set(
            ePlayerMaterialEffectType.internal_fake_light_coloronly,
            new PlayerMaterialEffectApplier_ToonFakeLightColorOnly()
        );
        Set(ePlayerMaterialEffectType.internal_fake_light, new PlayerMaterialEffectApplier_ToonFakeLight());
        Set(
            ePlayerMaterialEffectType.defaultlt_changecolor,
            new PlayerMaterialEffectApplier_DefaultLighting_ChangeColor()
        );
    }

    /// <summary>
    /// The value of kind must lie below count, or the index is out of range.
    /// </summary>
    void Set(ePlayerMaterialEffectType kind, PlayerMaterialEffectApplier_Base applier) =>
        arEffectApp[(int)kind] = applier;

    /// <summary>
    /// The applier of a type; <see cref="mDefaultApplier"/>, which restores the model's own look, for a type without
    /// one.
    /// </summary>
    public PlayerMaterialEffectApplier_Base Get(int tp) =>
        (tp >= 0 && tp < arEffectApp.Length ? arEffectApp[tp] : null) ?? mDefaultApplier;
}
