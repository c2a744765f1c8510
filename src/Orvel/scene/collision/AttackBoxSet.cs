namespace Orvel;

/// <summary>The attack boxes of one owner: a fixed number of them, each used for one attack after the other.</summary>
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

    /// <summary>Registers the boxes as active ones of that owner, so that they look for contacts.</summary>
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

    /// <summary>Takes the boxes out of the collision for good.</summary>
    public void Release()
    {
        foreach (var box in arAttBox)
            box.Release();
        arAttBox = [];
    }

    /// <summary>
    /// Makes the first <paramref name="nCount"/> records the live ones. A record that was live keeps its box and so its
    /// contacts, a new one gets a free box if there is any, and all other boxes are switched off.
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
