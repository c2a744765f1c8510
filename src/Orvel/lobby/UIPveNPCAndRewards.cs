/*
 * Holds the NPC list, reward buttons and a level override.
 */
namespace Orvel;

public partial class UIPveNPCAndRewards : Component
{
    public UIList? uilstNPC;
    public UIItemButton? btnGold;
    public UIItemButton? btnExp;
    public UIItemButtonList? btnlstOtherAwards;
    public int nNPCLevelOverride;
}
