namespace Vorn;

/// <summary>One named clip of a player.</summary>
public sealed class ClipState
{
    internal ClipState(string name, Clip clip) { Name = name; Clip = clip; }
    public string Name { get; }
    public Clip Clip { get; }
    public bool On { get; set; }
    public float Time { get; set; }
    public float Speed { get; set; } = 1f;
    public float Weight { get; internal set; }
}

/// <summary>Plays clips by name, running or with a time set by hand.</summary>
public sealed class ClipPlayer : Component
{
    [Data] public bool AutoPlay { get; set; } = true;
    [Data] public Clip? Default { get; set; }
    [Data] public List<Clip> Clips { get; } = [];
    public int Count => 0;
    public ClipState At(int i) => throw new ArgumentOutOfRangeException(nameof(i));
    public ClipState? Find(string name) => null;
    public void AddClip(Clip clip, string name) { }
    public void RemoveClip(string name) { }
    public Clip? GetClip(string name) => null;
    public bool Play(string? name = null) => false;
    public bool Blend(string name, float seconds) => false;
    public void Rewind() { }
    public void Halt() { }
    /// <summary>Writes the present pose at once.</summary>
    public void Sample() { }
}
