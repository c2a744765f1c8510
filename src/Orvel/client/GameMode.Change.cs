namespace Orvel;

/// <summary>The way from this mode to the next.</summary>
public partial class GameMode
{
    /// <summary>The server has moved the player to another scene.</summary>
    public virtual void OnRecvChangeSceneByVariable(GameVariable gvar) { }
    /// <summary>Fades out, then lets the scripts make the new mode.</summary>
    public virtual void ChangeModeAndScene(GameModeStartParam gsp) { }
}
