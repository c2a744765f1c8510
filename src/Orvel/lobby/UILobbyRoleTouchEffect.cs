/*
 * Holds a button list and two event receivers for UILobbyRoleTouchEffect.
 */
namespace Orvel;

public partial class UILobbyRoleTouchEffect : Component
{
    public UIList? lstBtn;
    public UILuaNode? nodeEvent;
    public Node? goEvent;
}
