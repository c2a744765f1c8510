/*
 * Places the node at the drag's hit point, or leaves it where it is without a hit, and notifies
 * the script either way.
 */
namespace Orvel;

/// <summary>Follows the finger that drags it.</summary>
public sealed class UISimpleDragger : Component, IPointerDrag
{
    public LuaNode? nodeEvent;
    public string sDragEvent = "";

    public void OnDrag(PointerEvent eventData)
    {
        if (!IsLive)
            return;

        if (eventData.Hit.IsAlive())
            Node.Position = eventData.HitWorld;
        nodeEvent?.OnEventWithParam(sDragEvent, ScriptUtils.GetParams1(this));
    }
}
