namespace Orvel;

/// <summary>Which small counts an item button shows.</summary>
public enum eShowNumMode
{
    eBEOneHide = 0,
    eZeroHide = 1,
    eShowAll = 2,
}
