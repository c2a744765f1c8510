namespace Orvel;

/// <summary>
/// Lets an effect move the battle's camera: it keeps its object at a place of the effect and has the scene's director
/// follow in the same frame.
/// </summary>
public sealed class CamDirectorInEffect : Component
{
    readonly List<Camera> cameras = [];

    public CamPlace? mPlace;

    /// <summary>The effect's own camera is only a preview for those who make it, unless this is set.</summary>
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
