namespace Orvel;

/// <summary>Switches for those who build the game.</summary>
public static class BattleDebug
{
    /// <summary>Characters start no effects with their acts; hits show none.</summary>
    public static bool bHideActEff, bHideHitEff;

    static BattleDebug() => StaticState.Register(() => bHideActEff = bHideHitEff = false);
}
