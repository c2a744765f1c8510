/*
 * Numbers three modes for showing a count; eBEOneHide is the default.
 */
namespace Orvel;

public enum eShowNumMode
{
    eBEOneHide = 0,
    eZeroHide = 1,
    eShowAll = 2,
}
