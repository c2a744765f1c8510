/*
 * Spawns the effect called name beneath its own node, then restarts it every 1.6 seconds. The
 * effect is set to manual time, so it moves only because OnStep passes it the time of each frame.
 * The name must be set before the first step.
 */
using System.Numerics;
using Vorn;

namespace Orvel.Showcase;

/// <summary>Starts its effect again and again, in the same rhythm as all others.</summary>
sealed class Encore : Component
{
    const float Round = 1.6f;

    public string name = "";

    protected override void OnFirstStep()
    {
        if (Node.Spawn(EffectResourceMgr.Instance.GetEffectPrefab(name, true), Node) is not { } made)
            return;

        // Effects in the folders act and born stay on the ground; the others are lifted to 0.9.
        if (name.Split('/')[0] is not ("act" or "born"))
            made.LocalPosition = new Vector3(0, 0.9f, 0);
        if (made.Get<EfObj>() is not { } effect)
            return;

        effect.UpdateMode = eTimeUpdateMode.manual;
        Every(0, Round, effect.EffectStart);
    }

    protected override void OnStep()
    {
        if (Node.ChildCount > 0 && Node.Child(0) is { IsLive: true } shown)
            shown.Get<EfObj>()?.EffectUpdateManual(Clock.Delta, 1);
    }
}
