namespace Orvel;

/// <summary>
/// Records, for each hit group of attack boxes, which characters this one has hit since it last entered a state.
/// </summary>
public sealed class PlayerHitRec(PlayerObj owner)
{
    readonly record struct HitRec(PlayerObj? plhit, int nABGroup);

    public readonly PlayerObj mOwner = owner;
    readonly List<HitRec> lstHitRec = [];

    public void Clear() => lstHitRec.Clear();

    public void NotifyHitOther(PlayerHitResult result)
    {
        if (result.nAttBoxGroup != 0)
            lstHitRec.Add(new(result.plTarget, result.nAttBoxGroup));
    }

    public bool HasRecForABGroup(PlayerObj plHit, int group) => lstHitRec.Contains(new(plHit, group));
}
