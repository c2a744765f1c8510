/*
 * Describes a light by plain values: colour, shade colour, strength 1 and range 10 unless set.
 */
namespace Orvel;

public partial class FakeLight : Component
{
    public Color clLight;
    public Color clShade;
    public float fLightStr = 1f;
    public float fRange = 10f;
}
