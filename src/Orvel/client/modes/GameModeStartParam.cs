namespace Orvel;

/// <summary>
/// What a mode is started with: its row of the scene table, and the server's number of the scene, 0 when the client
/// starts it alone.
/// </summary>
public sealed class GameModeStartParam
{
    public SceneBaseRow? mSceneConf;
    public long lSceneId;
}
