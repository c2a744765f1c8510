namespace Vorn;

/// <summary>
/// What a <see cref="ClipPlayer"/> does at the end of a clip: it holds the last pose, starts over, or stops the clip.
/// An <see cref="Animator"/> goes by <see cref="AnimatorState.Loop"/> instead.
/// </summary>
public enum ClipEnd
{
    Hold,
    Loop,
    Once,
}
