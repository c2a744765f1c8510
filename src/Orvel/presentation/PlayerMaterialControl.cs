/*
 * Ties a player's model parts to its material inputs. Start delegates to RebuildPartList, so a
 * change to the rebuild also affects the first setup.
 */
namespace Orvel;

public partial class PlayerMaterialControl(PlayerObj owner)
{
    public PlayerObj mPlayer = owner;
    public PlayerMaterialInputMgr mMInput = new();
    public List<GameModelPart> lstParts = [];
    public IPlayerMaterialInput? mLastInput;
    public IPlayerMaterialInput? mCurInput;

    public void Start() => RebuildPartList();
    public void RebuildPartList() { }
    public void Update(float dt) { }
    public void Destroy() { }
}
