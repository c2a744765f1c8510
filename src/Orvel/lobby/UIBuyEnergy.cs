/*
 * Holds the scene configuration and ticket status for buying energy.
 */
namespace Orvel;

public partial class UIBuyEnergy : Component
{
    public Config.SceneBase? mSconf;
    public SceneUtils.SceneTicketStatus? mSts;
}
