/*
 * Names three drag-zone choices with fixed numbers; none is the default value.
 */
namespace Orvel;

public enum eForceDragZoneType
{
    none = 0,
    eForceCancelDragIfOutofZoneWhenPressHold = 1,
    eForceStartDragWhenOutofZoneWhenPressHold = 2,
}
