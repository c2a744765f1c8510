/*
 * Casts a ray from the camera towards the player's character on each update and flags the faders
 * it meets; they do the fading in their own step. Init has to come first, as it supplies the scene
 * and the layer mask.
 */
namespace Orvel;

/// <summary>Looks for scenery that hides the player's character from the camera.</summary>
public sealed class SceneTransparentFaderViewDirChecker
{
    GameMode? mGameMode;
    GameScene? mOwnerScene;
    int _BlockerLayerMask;
    /// <summary>
    /// Faders flagged at some time since the last Clear, kept so that their flags can be taken
    /// back.
    /// </summary>
    readonly List<SceneTransparentFader> lstLastColFader = [];
    readonly RayHit[] arRCHit = new RayHit[4];

    public void Init(GameMode? gm, GameScene? sc)
    {
        mGameMode = gm;
        mOwnerScene = sc;
        _BlockerLayerMask = Layers.Mask("ViewBlocker");
    }

    public void Clear() => lstLastColFader.Clear();

    public void DoUpdate()
    {
        if (mOwnerScene == null || !mOwnerScene.mModelRoot.IsAlive())
            return;

        var self = mGameMode?.GetSelfPlayer();
        var director = mOwnerScene.mMainCamDirector;
        if (!self.IsAlive() || !director.IsAlive())
            return;

        var camera = director.GetMainCamera();
        if (!camera.IsAlive())
            return;

        // Lowers all flags first; the hits below raise those that still apply.
        for (int i = 0; i < lstLastColFader.Count; i++)
            lstLastColFader[i].bBlockedByView = false;

        var way = self.GetBeHitPos() - camera.Node.Position;
        // Stops one unit short of the target, so scenery nearer to it than that does not count.
        int hits = Physics.RayAll(camera.Node.Position, Num.Unit(way), way.Length() - 1, _BlockerLayerMask, arRCHit);
        for (int i = 0; i < hits; i++)
        {
            if (arRCHit[i].Solid.Node.Get<SceneTransparentFader>() is not { } fader)
                continue;

            fader.bBlockedByView = true;
            if (!lstLastColFader.Contains(fader))
                lstLastColFader.Add(fader);
        }
    }
}
