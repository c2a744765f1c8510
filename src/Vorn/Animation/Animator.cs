namespace Vorn;

/// <summary>The states of an animator: clip, speed, loop, next state, blend time.</summary>
public sealed class AnimatorStates : Asset;

/// <summary>Plays the states of a state table.</summary>
public sealed class Animator : Component
{
    [Data] public AnimatorStates? States { get; set; }
    [Data] public float Speed { get; set; } = 1f;
    [Data] public bool RootMotion { get; set; }
    /// <summary>Does nothing when that state is the current one.</summary>
    public bool Play(string state) => false;
    public bool Play(string state, float from) => false;
    public bool Restart(float from = 0) => false;
    /// <summary>0 applies the pose at once.</summary>
    public void Advance(float seconds) { }
    public string State => "";
    public float Normalized => 0;
    public float Length => 0;
    public bool Loops => false;
    public void CurrentClips(List<Clip> into) { }
    public bool IsBound => false;
    public void Bind() { }
}
