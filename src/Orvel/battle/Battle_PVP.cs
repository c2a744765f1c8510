namespace Orvel;

/// <summary>A battle between players.</summary>
public sealed class Battle_PVP(GameModeStartParam? gsp) : Battle(gsp)
{
    public static new Battle_PVP? Cur => GameContext.mCurGameMode as Battle_PVP;
}
