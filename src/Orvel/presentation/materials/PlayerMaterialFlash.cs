/*
 * Runs a hit flash as a countdown: NotifyBeHit fills fTimeRemain, DoUpdate drains it to 0, and the
 * input competes only while some is left. A new hit during a flash starts it again.
 */
namespace Orvel;

/// <summary>Colours a whole model for a moment after a hit.</summary>
public abstract class PlayerMaterialFlash : IPlayerMaterialInput
{
    public const float DURATION = 0.2f;

    public float fTimeRemain;
    readonly string name;
    readonly int priority;
    readonly Gradient mColor = new();

    protected PlayerMaterialFlash(string name, int priority, Color from, Color to)
    {
        this.name = name;
        this.priority = priority;
        mColor.SetKeys([(0, from), (DURATION, to)], [(0, 1)]);
    }

    public void NotifyBeHit() => fTimeRemain = DURATION;

    public void DoUpdate(float tm) => fTimeRemain = MathF.Max(fTimeRemain - tm, 0);

    public string Name() => name;

    public int Priority() => priority;

    public bool Enabled() => fTimeRemain > 0;

    public float Duration() => DURATION;

    /// <summary>
    /// Counts up from the hit: with 0.15 s left it gives 0.05, which GetColor looks up in the
    /// gradient.
    /// </summary>
    public float Time() => DURATION - fTimeRemain;

    public int EffectType() => (int)ePlayerMaterialEffectType.color;

    public Color GetColor(int i) => mColor.At(Time());
}
