namespace Orvel;

/// <summary>Fog and light of a stage, while it is on and none with a higher priority is.</summary>
public sealed class SceneEnvironmentLightFogScheme : Component
{
    public int priority;
    public bool bFogEnable;
    public FogKind eFogMode;
    public float fFogDist1, fFogDist2, fFogDens;
    public Color clFog, clLightMain, clLightMapMain;

    public SceneEnvironmentLightFogScheme() => ResetToDefault();

    /// <summary>The priority stays.</summary>
    public void ResetToDefault()
    {
        (bFogEnable, eFogMode) = (false, FogKind.Linear);
        (fFogDist1, fFogDist2, fFogDens) = (50, 500, 0.002f);
        (clFog, clLightMain, clLightMapMain) = (Color.Black, Color.Black, Color.White);
    }

    protected override void OnEnabled() => GameSceneEnvironment.RegisterLightFogScheme(this);
    protected override void OnDisabled() => GameSceneEnvironment.UnregisterLightFogScheme(this);
}
