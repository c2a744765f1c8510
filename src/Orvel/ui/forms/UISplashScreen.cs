namespace Orvel;

/// <summary>
/// Two covers for the whole screen, one of them black. Each routine fades a cover in or out, and ends after the time
/// set for that.
/// </summary>
public sealed class UISplashScreen : Component
{
    public Animator? antSplash;
    public Animator? antBlack;
    public float fSplashEnterTime = 0.86f;
    public float fSplashExitTime = 0.5f;
    public float fBlackEnterTime = 0.86f;
    public float fBlackExitTime = 0.5f;

    protected override void OnCreated()
    {
        antSplash.Show(false);
        antBlack.Show(false);
    }

    public IEnumerator<Wait> crShowSplash() => crFade(antSplash, "Show", fSplashEnterTime, true);

    public IEnumerator<Wait> crHideSplash() => crFade(antSplash, "Hide", fSplashExitTime, false);

    public IEnumerator<Wait> crShowBlack() => crFade(antBlack, "Show", fBlackEnterTime, true);

    public IEnumerator<Wait> crHideBlack() => crFade(antBlack, "Hide", fBlackExitTime, false);

    static IEnumerator<Wait> crFade(Animator? cover, string state, float seconds, bool stays)
    {
        cover.Show(true);
        UIUtils.PlayAnimator(cover, state, 0);
        yield return Wait.Seconds(seconds);
        if (!stays && cover.IsAlive())
            cover.Node.Active = false;
    }
}
