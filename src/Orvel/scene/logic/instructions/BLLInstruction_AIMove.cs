namespace Orvel;

/// <summary>Has an AI walk a character to a place, and can wait for the end of the walk.</summary>
public sealed class BLLInstruction_AIMove : BLLInstruction_Implement
{
    /// <summary>The AI that walks a character to the place, and then restores the character's former AI.</summary>
    internal const string WalkingAI = "s/AIGotoNoStop";

    bool bWaitEnd;
    PlayerObj? plo;

    public override void DoStart()
    {
        plo = Target();
        var fps = Params(2);
        var to = Place(1);
        fps.Set("x", to.X);
        fps.Set("z", to.Z);
        bWaitEnd = Flag(3);
        if (plo != null)
            ScriptMgr.Instance.ScriptStaticCall("BattleUtils.PlayerAIMove", ScriptUtils.GetParams2(plo, fps));
    }

    public override bool DoUpdate(float fDeltaTime)
    {
        if (!bWaitEnd || !plo.IsAlive())
            return true;
        if (plo.bIsLogicActive)
            return plo.GetAIName() != WalkingAI && !HasLostBattle(plo);

        plo.StopAI(); // the player has got another hero, and this one must not walk on when he comes back
        return true;
    }

    /// <summary>
    /// Whether the character has fallen and the battle is over. The instruction then does not end, so that the stage's
    /// logic does not go on around a fallen hero.
    /// </summary>
    static bool HasLostBattle(PlayerObj led) => led is { IsHPZero: true, Battle.mState: (int)Battle.State.end };
}
