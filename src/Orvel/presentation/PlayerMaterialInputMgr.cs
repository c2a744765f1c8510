namespace Orvel;

public partial class PlayerMaterialInputMgr
{
    public PlayerMaterialControl? mOwner;
    public List<IPlayerMaterialInput> lstInput = [];
}
