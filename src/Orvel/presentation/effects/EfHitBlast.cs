/*
 * Puts a hit effect at its target plus an offset on Init and scales it evenly. Late steps place it
 * again if bKeepFollow is set, once for an unbound effect and continually for a bound one.
 */
namespace Orvel;

/// <summary>Sparks at the struck point.</summary>
public sealed class EfHitBlast : EfHitBase
{
    public bool bKeepFollow = true;

    public override void Init(HitEffStartParam hesp)
    {
        if (hesp.trTarg.IsAlive())
            Node.Position = hesp.trTarg.Position + hesp.vOffset;
        base.Init(hesp);
        Node.LocalScale = new(hesp.fScale);
    }

    protected override void OnLateStep()
    {
        base.OnLateStep();
        if (mStartParam is not { } start || !bKeepFollow)
            return;

        if (start.trTarg.IsAlive())
        {
            if (Follows(start))
                Node.Position = start.trTarg.Position + start.vOffset;
            bFirstUpdate = false;
        }
        if (IsEnded())
            Node.Active = false;
    }
}
