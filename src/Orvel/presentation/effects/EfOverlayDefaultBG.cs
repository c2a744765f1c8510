/*
 * Fades a material's colour from clStart to clEnd. Play resets the time, stores the parameters and
 * activates the node; each step then sets the blended colour, until the duration has passed and
 * the node goes inactive.
 */
namespace Orvel;

/// <summary>A veil over the whole picture that goes from one colour to another.</summary>
public sealed class EfOverlayDefaultBG : Component
{
    public readonly record struct StartParams(float duration, Color clStart, Color clEnd);

    static readonly int idColor = Shader.Id("_Color");

    [NotData]
    public float fEllapse = 999;
    public StartParams mParams { get; private set; }
    Material? mtrl;

    public void Play(float duration, Color clStart, Color clEnd) => Play(new StartParams(duration, clStart, clEnd));

    public void Play(StartParams sp)
    {
        fEllapse = 0;
        mParams = sp;
        Node.Active = true;
        mtrl ??= Node.Get<Renderer>()?.Own;
        mtrl?.Set(idColor, sp.clStart);
    }

    protected override void OnStep()
    {
        // Checked before the division below, so a duration of 0 never reaches it.
        if (fEllapse >= mParams.duration)
        {
            Node.Active = false;
            return;
        }
        mtrl?.Set(idColor, Color.Lerp(mParams.clStart, mParams.clEnd, fEllapse / mParams.duration));
        fEllapse += Clock.Delta;
    }
}
