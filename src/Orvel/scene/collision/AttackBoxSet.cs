namespace Orvel;

/// <summary>
/// The attack boxes of one character or projectile. Their number is fixed: they are used again for later attacks.
/// </summary>
public abstract class AttackBoxSet<TBox, TConf> : Component
    where TBox : AttackBox<TConf>, new()
    where TConf : class
{
    public TBox[] arAttBox { get; private set; } = [];

    /// <summary>Scratch space of <see cref="SetCurAttackBox"/>: the records that still need a box.</summary>
    TConf?[] arConfCache = [];

    protected override void OnCreated()
    {
        arAttBox = new TBox[ClientSettings.nMaxAttackBoxPerPlayer];
        arConfCache = new TConf?[arAttBox.Length];
        for (int i = 0; i < arAttBox.Length; i++)
            arAttBox[i] = Node.Add<TBox>();
    }

    /// <summary>Registers the boxes for their owner. They look for contacts while they are switched on.</summary>
    protected void Register(Component? owner)
    {
        foreach (var box in arAttBox)
            box.DoInit(
                new()
                {
                    bIsActiveCollider = true,
                    sTag = "",
                    compOwner = owner,
                }
            );
    }

    /// <summary>Unregisters the boxes for good; the set is empty afterwards.</summary>
    public void Release()
    {
        foreach (var box in arAttBox)
            box.Release();
        arAttBox = [];
    }

    /// <summary>
    /// Uses the boxes for the first <paramref name="nCount"/> records. A record that already has a box keeps it, so
    /// that the box is not notified again of what it already touches. A new record gets a free box, if there is one.
    /// All other boxes are switched off.
    /// </summary>
    public void SetCurAttackBox(TConf?[]? arConf, int nCount)
    {
        if (arConf == null)
            return;

        var waiting = arConfCache.AsSpan();
        waiting.Clear();
        arConf.AsSpan(0, Math.Min(nCount, waiting.Length)).CopyTo(waiting);
        foreach (var box in arAttBox)
        {
            if (!box.bEnableCol)
                continue;

            int at = waiting.IndexOf(box.mConf);
            if (at < 0)
                box.SetEnabled(false);
            else
                waiting[at] = null;
        }
        foreach (var conf in waiting)
        {
            if (conf == null || Array.Find(arAttBox, static box => !box.bEnableCol) is not { } free)
                continue;

            Begin(free, conf);
            free.SetEnabled(true);
        }
    }

    protected abstract void Begin(TBox box, TConf conf);
}
