namespace Orvel;

/// <summary>
/// Fog and light of a stage. Of the active schemes, the one with the highest priority applies. Its
/// <see cref="clLightMain"/> has no effect.
/// </summary>
public sealed class SceneEnvironmentLightFogScheme : Component
{
    public int priority;
    public bool bFogEnable;
    public FogKind eFogMode;
    public float fFogDist1;
    public float fFogDist2;
    public float fFogDens;
    public Color clFog;
    public Color clLightMain;
    public Color clLightMapMain;

    public SceneEnvironmentLightFogScheme() => ResetToDefault();

    /// <summary>Sets fog and light to their defaults; <see cref="priority"/> stays.</summary>
    public void ResetToDefault()
    {
        bFogEnable = false;
        eFogMode = FogKind.Linear;
        fFogDist1 = 50;
        fFogDist2 = 500;
        fFogDens = 0.002f;
        clFog = Color.Black;
        clLightMain = Color.Black;
        clLightMapMain = Color.White;
    }

    protected override void OnEnabled() => GameSceneEnvironment.RegisterLightFogScheme(this);

    protected override void OnDisabled() => GameSceneEnvironment.UnregisterLightFogScheme(this);
}
