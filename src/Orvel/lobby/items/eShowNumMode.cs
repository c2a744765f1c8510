namespace Orvel;

/// <summary>Whether an item button shows a count of 0 or 1.</summary>
public enum eShowNumMode
{
    eBEOneHide = 0,
    eZeroHide = 1,
    eShowAll = 2,
}
