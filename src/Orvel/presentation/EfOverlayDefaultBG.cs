/*
 * Holds the material and timing of a background played between two colours.
 */
namespace Orvel;

public partial class EfOverlayDefaultBG : Component
{
    public float fEllapse = 999f;
    public Material? mtrl;
    public float duration;

    public void Play(float fDuration, Color clStart, Color clEnd) { }
}
