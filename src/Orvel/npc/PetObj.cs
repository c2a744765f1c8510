/*
 * Ties a pet to its owner, model, AI, motion and states. The references start as null and the
 * state list starts empty, so code that uses them must check or set them first.
 */
namespace Orvel;

public partial class PetObj : GameSceneEntity
{
    public int mID;
    public PlayerObj? mOwner;
    public PetModel? mModel;
    public PetAI? mAI;
    public SkillItem? mItem;
    public PlayerTargetMgr? mTargetMgr;
    public PetConf? mConf;
    public PetEffectMgr? mEffMgr;
    public PetObjMotion? mMotion;
    public Vector3 vOriScale;
    public List<PetState> lstState = [];
    public PetState? mCurState;
    public Vector3 _vDMove;

    public void DoUpdateLogic(float dt) { }
    public void DoUpdateVisual(float dt) { }
    public void SetActive(bool bActive) { }
    public void PlayTeleportEffect() { }
}
