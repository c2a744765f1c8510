/*
 * Describes a light and fog scheme with a priority; fog distances start at 50 and 500, density at
 * 0.002.
 */
namespace Orvel;

public partial class SceneEnvironmentLightFogScheme : Component
{
    public int priority;
    public bool bFogEnable;
    public float fFogDist1 = 50f;
    public float fFogDist2 = 500f;
    public float fFogDens = 0.002f;
    public Color clFog;
    public Color clLightMain;
    public Color clLightMapMain;
}
