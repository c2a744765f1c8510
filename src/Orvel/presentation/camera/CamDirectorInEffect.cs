namespace Orvel;

/// <summary>
/// Lets an effect move the battle's camera. Keeps its node at a <see cref="CamPlace"/> of the effect, and has the
/// scene's <see cref="MainCamDirector"/> move the camera in the same frame.
/// </summary>
public sealed class CamDirectorInEffect : Component
{
    readonly List<Camera> cameras = [];

    public CamPlace? mPlace;

    /// <summary>
    /// Whether the effect's own camera stays active in the game. Usually it is only a preview for the effect's
    /// author.
    /// </summary>
    public bool bEnableWhenPlaying;
    public bool bRefreshSceneCamDirectorEveryFrame = true;

    protected override void OnFirstStep()
    {
        if (!bEnableWhenPlaying && Node.Get<Camera>() is { } preview)
            preview.Active = false;
    }

    protected override void OnLateStep()
    {
        if (mPlace.IsAlive() && mPlace.trLookAt.IsAlive())
        {
            Node.Position = mPlace.Node.Position;
            Node.LookAt(mPlace.trLookAt.Position);
            Node.AllBelow(cameras);
            for (int i = 0; i < cameras.Count; i++)
                cameras[i].Fov = mPlace.fov;
        }
        var director = Battle.Cur?.mGameScene?.mMainCamDirector;
        if (bRefreshSceneCamDirectorEveryFrame && director.IsAlive())
            director.ForceUpdateCamPosition();
    }
}
