namespace Orvel;

public partial class PostEffectMgr
{
    public PostEffectBattleObjMgr? mPEBObjMgr;
    public Camera? camSceneMain;
    public Camera? camDistort;
}
