namespace Orvel;

/// <summary>
/// The kinds of looks that a model can be given; see <see cref="PlayerMaterialEffectApplierManager"/>.
/// </summary>
public enum ePlayerMaterialEffectType
{
    invalid = 0,
    def = 1,
    color = 2,
    dissolve = 3,
    rimlit = 4,
    dissolve_wy = 5,
    material_set = 6,
    material_set_maintex = 7,
    transparent = 8,
    outline_w = 9,
    dissolve_texr = 10,
    rimlit_solid = 11,
    override_toon_shade_color = 12,
    internal_fake_light_coloronly = 28,
    internal_fake_light = 29,
    defaultlt_changecolor = 31,
    count = 40,
}
