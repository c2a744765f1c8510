namespace Orvel;

public partial class BattleScene : GameScene
{
    public BattleMainCamCtrl? mCamCtrl;
    public SceneTransparentFaderViewDirChecker? mSceneTransFadeChecker;
}
