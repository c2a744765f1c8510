/*
 * Holds a list widget and the attribute types that go with it.
 */
namespace Orvel;

public partial class UIGameAttrLineList : Component
{
    public UIList? lstAttr;
    public List<int> lstAttrTypes = [];
    public UILuaNode? nodeExtra;
}
