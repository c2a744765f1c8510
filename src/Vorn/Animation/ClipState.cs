namespace Vorn;

/// <summary>One named clip of a <see cref="ClipPlayer"/>.</summary>
public sealed class ClipState
{
    internal ClipState(string name, Clip clip)
    {
        Name = name;
        Clip = clip;
        Binding = new(clip);
    }

    public string Name { get; }
    public Clip Clip { get; }

    /// <summary>Seconds. Past the clip's length, <see cref="Clip.End"/> decides what is seen.</summary>
    public float Time { get; set; }
    public float Speed { get; set; } = 1f;

    /// <summary>How strongly the clip counts in the mixed pose, relative to the weights of the other clips.</summary>
    public float Weight { get; internal set; }

    /// <summary>Only states that are on take part in the pose.</summary>
    public bool On
    {
        get => on;
        set
        {
            if (value == on)
                return;

            on = value;
            Goal = value ? 1 : 0;
            Weight = Goal;
            Told = BeforeStart;
        }
    }

    internal const float BeforeStart = -1e-6f;

    internal readonly Pose.Binding Binding;

    /// <summary>The <see cref="Weight"/> that a blend leads to.</summary>
    internal float Goal;

    /// <summary>Events up to this time have been sent.</summary>
    internal float Told = BeforeStart;
    bool on;

    internal void Stop()
    {
        On = false;
        Time = 0;
    }
}
