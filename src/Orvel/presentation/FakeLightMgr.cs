/*
 * Shared holder of one optional global light, a list of dynamic lights, and a default direction
 * and shade.
 */
namespace Orvel;

public partial class FakeLightMgr : Singleton<FakeLightMgr>
{
    public FakeLight? mGlobalLight;
    public List<FakeLight> lstDynLights = [];
    public Vector3 vDefaultGlobalLightDir;
    public Color clDefaultShade;
}
