/*
 * Tells apart the advertisement callbacks that PlatformADStatus queues and hands on.
 */
namespace Orvel;

public enum ePlatformADEvent
{
    none = 0,
    show = 1,
    hide = 2,
    succ = 3,
}
