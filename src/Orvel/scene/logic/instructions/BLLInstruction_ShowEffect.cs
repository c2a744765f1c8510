namespace Orvel;

/// <summary>Instructions that start an effect and wait for its end, if wanted.</summary>
public abstract class BLLInstruction_ShowEffect : BLLInstruction_Implement
{
    bool bWaitEffEnd;
    EfObj? efo;

    /// <summary>
    /// Keeps the effect to wait for, and gives it <paramref name="lifeSpan"/> in seconds unless that is empty.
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
