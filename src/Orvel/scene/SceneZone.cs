namespace Orvel;

public partial class SceneZone : Component
{
    public float fRegionExtendX;
    public float fRegionExtendY;
    public float fRegionExtendZ;
    public bool bIsRotYZero;
}
