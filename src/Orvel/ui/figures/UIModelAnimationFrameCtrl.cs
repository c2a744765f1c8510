namespace Orvel;

/// <summary>Runs a model's animation from one time to another, and holds it there.</summary>
public sealed class UIModelAnimationFrameCtrl : Component
{
    public ClipPlayer? anm;

    public ValueRange vrAnmTimeClamp;
    public float fCurAnmTime;
    public float fSpeed = 1;

    protected override void OnCreated()
    {
        for (int i = 0; i < anm?.Count; i++)
            anm.At(i).Speed = 0;
    }

    /// <summary>Runs the animation from the time ta to the time tb, backwards if tb is earlier.</summary>
    public void Play(float ta, float tb)
    {
        vrAnmTimeClamp.Set(ta, tb);
        fCurAnmTime = ta;
        Show();
    }

    protected override void OnStep()
    {
        float way = Clock.Delta * fSpeed;
        var (from, to) = (vrAnmTimeClamp.v1, vrAnmTimeClamp.v2);
        bool isBackward = from > to;
        fCurAnmTime = isBackward
            ? Math.Clamp(fCurAnmTime - MathF.Abs(way), to, from)
            : Math.Clamp(fCurAnmTime + way, from, to);
        Show();
    }

    void Show()
    {
        if (!anm.IsAlive())
            return;

        for (int i = 0; i < anm.Count; i++)
            if (anm.At(i) is { On: true } state)
                state.Time = fCurAnmTime;
        anm.Sample();
    }
}
