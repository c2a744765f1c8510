/*
 * Collects the material inputs of one control, with separate registration for battle and GUI use,
 * and receives hit notices.
 */
namespace Orvel;

public partial class PlayerMaterialInputMgr
{
    public PlayerMaterialControl? mOwner;
    public List<IPlayerMaterialInput> lstInput = [];

    public void RegisterDefaultBattleInput() { }
    public void RegisterDefaultGUIInput() { }
    public void NotifyBeHit(PlayerHitResult hit) { }
}
