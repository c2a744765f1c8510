namespace Orvel;

/// <summary>One curtain, with the states "FadeIn" and "FadeOut".</summary>
public sealed class UICutSceneEff : Component
{
    public Animator? ant;

    /// <summary>Seconds that closing takes.</summary>
    public float fUICutSceneEnterTime;

    /// <summary>Seconds that opening takes.</summary>
    public float fUICutSceneExitTime;
}
