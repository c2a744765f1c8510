namespace Orvel;

/// <summary>One curtain, with the states "FadeIn" and "FadeOut".</summary>
public sealed class UICutSceneEff : Component
{
    public Animator? ant;

    /// <summary>In seconds.</summary>
    public float fUICutSceneEnterTime;
    public float fUICutSceneExitTime;
}
