/*
 * Holds the state of a camera blend, with its starting position, look target and field of view,
 * and a cache of cameras.
 */
namespace Orvel;

public partial class MainCamDirector : Component
{
    public CamPlace? m_Place;
    public Vector3 vLookTarget;
    public Vector3 vBlendBegin;
    public Vector3 vBlendLookBegin;
    public float vBlendFOVBegin = 13.5f;
    /// <summary>
    /// Starts at 999, well past the default duration of 0.
    /// </summary>
    public float fBlendEllaps = 999f;
    public float fBlendDuration;
    public Camera[] arCamCached = [];

    /// <summary>
    /// The first cached camera counts as the main one, so the array's order matters; an empty cache
    /// gives null.
    /// </summary>
    public Camera? GetMainCamera() => arCamCached.Length > 0 ? arCamCached[0] : null;
}
