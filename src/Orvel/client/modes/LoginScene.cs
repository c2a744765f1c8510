namespace Orvel;

/// <summary>The scene "Login". It is not loaded here: the code that makes the mode does that, too.</summary>
public sealed class LoginScene(GameModeStartParam? gsp) : GameScene(gsp)
{
    public override string GetVornSceneName() => "Login";

    public override void LogicFramePreUpdate() { }
}
