/*
 * Holds a game mode, a scene, a blocker layer mask and the last faders.
 */
namespace Orvel;

public partial class SceneTransparentFaderViewDirChecker
{
    public GameMode? mGameMode;
    public GameScene? mOwnerScene;
    public List<SceneTransparentFader> lstLastColFader = [];
    public int _BlockerLayerMask;
}
