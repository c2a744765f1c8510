/*
 * Holds the two script nodes of the ticket and energy checker.
 */
namespace Orvel;

public partial class UISceneTicketEnergyChecker : Component
{
    public UILuaNode? goEvent;
    public UILuaNode? nodeEvent;
}
