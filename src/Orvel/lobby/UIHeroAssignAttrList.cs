/*
 * Holds a list widget for attributes and an extra script node.
 */
namespace Orvel;

public partial class UIHeroAssignAttrList : Component
{
    public UIList? lstAttr;
    public UILuaNode? nodeExtra;
}
