namespace Orvel;

public partial class EfOverlayRoot : Component
{
    public Color mDefaultBG;
    public Vector3 vOriScale;
}
