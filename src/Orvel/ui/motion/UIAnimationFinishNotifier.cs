namespace Orvel;

/// <summary>Advances an animator through one of its states, and reports the end, once for each play.</summary>
public sealed class UIAnimationFinishNotifier : Component
{
    public Node? goEvent;
    public UILuaNode? nodeEvent;
    public string sEventFinish = "";
    public bool bHideOnFinish;

    /// <summary>If null, the animator on the same node is used.</summary>
    public Animator? mAnimator;

    /// <summary>The state that plays; empty for the one that the animator begins with.</summary>
    public string mClip = "";

    public float playbackTime => mAnimator.IsAlive() ? Math.Clamp(mAnimator.Normalized, 0, 1) : 0;
    public bool isPlaying => mAnimator.IsAlive() && playbackTime < 1;

    protected override void OnEnabled() => FindAnimator();

    void FindAnimator() => mAnimator ??= Node.Get<Animator>();

    public void Play(string clipName)
    {
        FindAnimator();
        if (!mAnimator.IsAlive() || (Active && isPlaying && clipName == mClip))
            return;

        Active = true;
        mClip = clipName;
        mAnimator.Play(clipName, 0);
    }

    public void Finish() => GoTo(1);

    public void Reset() => GoTo(0);

    void GoTo(float place)
    {
        if (mAnimator.IsAlive())
            UIUtils.PlayAnimator(mAnimator, mClip, place);
    }

    protected override void OnStep()
    {
        if (Clock.Delta == 0)
            return;

        if (!mAnimator.IsAlive())
        {
            Active = false;
            return;
        }
        mAnimator.Advance(Clock.Delta);
        bool isWaiting = mClip == "" && mAnimator.Length == 0; // many animators begin in an empty state
        if (isPlaying || isWaiting)
            return;

        mAnimator.Active = Active = false;
        goEvent?.Send(sEventFinish, this, required: true);
        nodeEvent?.OnEventWithParam(sEventFinish, ScriptUtils.GetParams1(this));
        if (bHideOnFinish)
            Node.Active = false;
    }
}
