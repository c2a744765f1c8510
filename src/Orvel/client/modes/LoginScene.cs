namespace Orvel;

/// <summary>
/// The scene "Login". It does not load its engine scene itself: <see cref="Client.ShowLogin"/> does.
/// </summary>
public sealed class LoginScene(GameModeStartParam? gsp) : GameScene(gsp)
{
    public override string GetVornSceneName() => "Login";

    public override void LogicFramePreUpdate() { }
}
