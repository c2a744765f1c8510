namespace Orvel;

/// <summary>
/// A light for characters. Of their looks, only <see cref="ePlayerMaterialEffectType.internal_fake_light"/> and
/// <see cref="ePlayerMaterialEffectType.internal_fake_light_coloronly"/> use it.
/// </summary>
public sealed class FakeLight : Component
{
    /// <summary>
    /// The two area lights have a range: one shines from its position outwards, the other in its own direction. The
    /// global light is the base for the whole scene.
    /// </summary>
    public enum eLightType
    {
        area_point,
        area_dir,
        global,
    }

    public eLightType eType;
    public Color clLight = Color.White;
    public Color clShade = Color.White;

    /// <summary>
    /// For an area light, the fraction of its colour that is mixed in at its centre. Of several global lights the
    /// strongest is used.
    /// </summary>
    public float fLightStr = 1;

    /// <summary>Metres at which an area light has faded away.</summary>
    public float fRange = 10;

    protected override void OnEnabled() => FakeLightMgr.Instance.RegLight(this);

    protected override void OnDisabled() => FakeLightMgr.Instance.UnregLight(this);
}
