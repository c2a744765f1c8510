namespace Orvel;

/// <summary>The scene "Login". Who makes the mode has loaded it already.</summary>
public sealed class LoginScene(GameModeStartParam? gsp) : GameScene(gsp)
{
    public override string GetVornSceneName() => "Login";

    public override void LogicFramePreUpdate() { }
}
