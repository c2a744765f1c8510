namespace Orvel;

public partial class BattleScene(GameModeStartParam? gsp) : GameScene(gsp)
{
    public BattleMainCamCtrl? mCamCtrl;
    public SceneTransparentFaderViewDirChecker? mSceneTransFadeChecker;
}
