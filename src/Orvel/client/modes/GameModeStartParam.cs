namespace Orvel;

/// <summary>
/// What a mode is started with: its row of the scene table, and the server's number of the scene. That number is 0 if
/// the client starts the mode by itself.
/// </summary>
public sealed class GameModeStartParam
{
    public SceneBaseRow? mSceneConf;
    public long lSceneId;
}
