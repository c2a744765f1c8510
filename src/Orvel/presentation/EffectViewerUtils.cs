/*
 * Holds the viewer's current camera, null until one is set.
 */
namespace Orvel;

public partial class EffectViewerUtils
{
    public Camera? mCurCamPlace;
}
