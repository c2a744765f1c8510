namespace Orvel;

/// <summary>Shows a banner or a cut-in for a while.</summary>
static class EffectStep
{
    /// <summary>
    /// Shows the sign, plays the state from its start, and hides the sign after that many seconds. Without a sign, only
    /// the time passes.
    /// </summary>
    internal static IEnumerator<Wait> Play(Animator? sign, string state, float seconds)
    {
        sign.ShowAndPlay(state);
        yield return Wait.Seconds(seconds);
        sign.Show(false);
    }
}
