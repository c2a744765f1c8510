/*
 * Stretches its node from attacker to target in late steps while both are alive; an unbound beam
 * is placed only in the first one.
 */
namespace Orvel;

/// <summary>A beam from the attacker to the victim.</summary>
public sealed class EfHitLink : EfHitBase
{
    protected override void OnLateStep()
    {
        base.OnLateStep();
        if (mStartParam is not { } start)
            return;

        if (start.trAtt.IsAlive() && start.trTarg.IsAlive() && Follows(start))
            DoLink(start.trAtt.Position, start.trTarg.Position, false);
        bFirstUpdate = false;
        if (IsEnded())
            Node.Active = false;
    }
}
