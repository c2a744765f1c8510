namespace Orvel;

/// <summary>Makes a piece of scenery transparent while the player's character stands in this zone.</summary>
public sealed class TransparentWhileSelfPlayerEnter : SceneZone
{
    public Renderer? rndTarget;
    public float fMinAlpha = 0.1f;
    public string _sTransparentShaderName = "Scene/Alphat_LM_CullBack";
    SceneryFade? fade;

    public float fCurAlpha => fade?.Alpha ?? 1;

    public override void DoUpdate(float dt)
    {
        if (!rndTarget.IsAlive() || Battle.Cur?.GetSelfPlayer() is not { } self || !self.IsAlive())
            return;

        fade ??= new(_sTransparentShaderName);
        fade.Step(rndTarget, _CheckPlayerInZone(self), fMinAlpha, dt);
    }
}
