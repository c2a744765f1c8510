/*
 * Names the two answers, with eNone as the default.
 */
namespace Orvel;

public enum eIsNeedClickUpdateItemNode
{
    eNone = 0,
    eUpdate = 1,
}
