namespace Orvel;

/// <summary>Scenery that becomes transparent while it stands between the camera and the player's character.</summary>
public sealed class SceneTransparentFader : Component
{
    public Renderer? rndTarget;
    public float fMinAlpha = 0.1f;
    public string _sTransparentShaderName = "Scene/Alphat_LM_CullBack";
    public bool bBlockedByView { get; set; }
    SceneryFade? fade;

    public float fCurAlpha => fade?.Alpha ?? 1;

    protected override void OnStep()
    {
        if (!rndTarget.IsAlive() || !(Battle.Cur?.GetSelfPlayer()).IsAlive())
            return;

        fade ??= new(_sTransparentShaderName);
        fade.Step(rndTarget, bBlockedByView, fMinAlpha, Clock.Delta);
    }
}
