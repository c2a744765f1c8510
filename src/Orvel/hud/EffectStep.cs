namespace Orvel;

/// <summary>Shows a banner or a cut-in for a while.</summary>
static class EffectStep
{
    /// <summary>
    /// Shows the sign, plays the state from its start, and hides the sign after that many seconds. While a script has
    /// made its animator inactive, the sign waits. Without a sign, only the time passes.
    /// </summary>
    internal static IEnumerator<Wait> Play(Animator? sign, string state, float seconds)
    {
        sign.ShowAndPlay(state);
        float left = seconds;
        while (left > 0)
        {
            yield return Wait.Frame;
            if (sign is not { Active: false })
                left -= Clock.Delta;
        }
        sign.Show(false);
    }
}
