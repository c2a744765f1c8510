namespace Orvel;

/// <summary>Where effects over the whole picture are.</summary>
public partial class EfOverlayRoot : Component
{
    public static EfOverlayRoot? mCurRoot;
    public EfOverlayDefaultBG? mDefaultBG;
    public Vector3 vOriScale;

    static EfOverlayRoot() => StaticState.Register(() => mCurRoot = null);

    public EfOverlay? StartEffect(string sRes) => null;
}
