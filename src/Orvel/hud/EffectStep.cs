namespace Orvel;

/// <summary>What banners and cut-ins do: they show, play a state from its start, and go after a while.</summary>
static class EffectStep
{
    /// <summary>Without a sign the time passes all the same.</summary>
    internal static IEnumerator<Wait> Play(Animator? sign, string state, float seconds)
    {
        sign.ShowAndPlay(state);
        yield return Wait.Seconds(seconds);
        sign.Show(false);
    }
}
