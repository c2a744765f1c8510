/*
 * Numbers modes; ePercent, eShowZero and eAlignItemName are equal, all 1.
 */
namespace Orvel;

public enum eMode
{
    eDefault = 0,
    ePercent = 1,
    ePercentHundred = 2,
    ePercentNoneFloat = 3,
    eShowZero = 1,
    eAlignItemName = 1,
}
