namespace Orvel;

/// <summary>How a badge shows the level of an attribute.</summary>
public enum eShowAttrMode
{
    eNumber = 0,
    eNumberZeroHide = 1,
    eNumberMinus1 = 2,
    eStar = 3,
    eIconFrame = 4,
    eHideBEZero = 5,
    eNumberZeroHideObject = 6,
    eNumberZeroHideAndAddZero = 7,
    eStarList = 8,
}
