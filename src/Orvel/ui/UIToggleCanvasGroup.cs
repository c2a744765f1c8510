/*
 * Holds a time of 0.2, a current alpha and a toggle reference.
 */
namespace Orvel;

public partial class UIToggleCanvasGroup : Component
{
    public float fTime = 0.2f;
    public float fCurAlpha;
    public Toggle? _bOn_Cached;
}
