namespace Orvel;

/// <summary>Whether the button's script shows the item again after a click.</summary>
public enum eIsNeedClickUpdateItemNode
{
    eNone = 0,
    eUpdate = 1,
}
