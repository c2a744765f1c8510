namespace Orvel;

/// <summary>A light for characters: they are drawn in its colours without being lit by the scene.</summary>
public sealed class FakeLight : Component
{
    /// <summary>
    /// Two kinds with a range, from the light outwards or along its direction, and the base of the whole scene.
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
    /// An area light's share of the colour at its middle; of several global lights the strongest counts.
    /// </summary>
    public float fLightStr = 1;

    /// <summary>Metres at which an area light has faded away.</summary>
    public float fRange = 10;

    protected override void OnEnabled() => FakeLightMgr.Instance.RegLight(this);

    protected override void OnDisabled() => FakeLightMgr.Instance.UnregLight(this);
}
