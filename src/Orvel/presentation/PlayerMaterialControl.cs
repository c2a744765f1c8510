namespace Orvel;

public partial class PlayerMaterialControl
{
    public PlayerObj? mPlayer;
    public PlayerMaterialInputMgr? mMInput;
    public List<GameModelPart> lstParts = [];
    public IPlayerMaterialInput? mLastInput;
    public IPlayerMaterialInput? mCurInput;
}
