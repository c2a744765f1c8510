namespace Orvel;

/// <summary>Moves the time of a model's animation between two bounds.</summary>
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

    public void Play(float ta, float tb)
    {
        vrAnmTimeClamp.Set(ta, tb);
        fCurAnmTime = ta;
        Show();
    }

    protected override void OnStep()
    {
        fCurAnmTime = Math.Min(Math.Max(fCurAnmTime + Clock.Delta * fSpeed, vrAnmTimeClamp.v1), vrAnmTimeClamp.v2);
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
