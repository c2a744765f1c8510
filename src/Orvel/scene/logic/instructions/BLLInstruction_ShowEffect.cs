namespace Orvel;

/// <summary>Instructions that start an effect and wait for its end, if wanted.</summary>
public abstract class BLLInstruction_ShowEffect : BLLInstruction_Implement
{
    bool bWaitEffEnd;
    EfObj? efo;

    /// <summary>
    /// Has the effect last <paramref name="lifeSpan"/> seconds; if that is empty, the effect keeps its own time. With
    /// <paramref name="wait"/>, the instruction lasts until the effect has ended.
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
