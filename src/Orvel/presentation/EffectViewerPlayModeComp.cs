/*
 * Holds the effects on display, none at first, and a play time.
 */
namespace Orvel;

public partial class EffectViewerPlayModeComp : Component
{
    public List<EffDisplayObj> lstDispObj = [];
    public float fTimePlayingMode;
}
