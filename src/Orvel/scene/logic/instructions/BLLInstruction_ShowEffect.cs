namespace Orvel;

/// <summary>Instructions that start an effect and wait for its end, if wanted.</summary>
public abstract class BLLInstruction_ShowEffect : BLLInstruction_Implement
{
    bool bWaitEffEnd;
    EfObj? efo;

    /// <summary>
    /// Sets the effect whose end the instruction waits for if <paramref name="wait"/> is true. The effect lives for
    /// <paramref name="lifeSpan"/> seconds, or for its own time if that is empty.
    /// </summary>
    protected void Watch(EfObj? effect, string lifeSpan, bool wait)
    {
        efo = effect;
        bWaitEffEnd = wait;
        if (efo.IsAlive() && lifeSpan != "")
            efo.fLifeSpan = GameUtils.String2Float(lifeSpan);
    }

    public override bool DoUpdate(float fDeltaTime) => !bWaitEffEnd || !efo.IsAlive() || !efo.IsLive;
}
