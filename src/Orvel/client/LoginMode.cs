namespace Orvel;

/// <summary>The mode of the login screen.</summary>
public sealed class LoginMode(GameModeStartParam? gsp) : GameMode(gsp)
{
    public static LoginMode? Cur => GameContext.mCurGameMode as LoginMode;
    public static UILogin? UI => null;
}
