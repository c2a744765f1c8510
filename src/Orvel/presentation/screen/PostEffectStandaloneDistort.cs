namespace Orvel;

/// <summary>
/// Distorts the camera's picture where the distortion camera has drawn something. That camera is active only while this
/// component is.
/// </summary>
public sealed class PostEffectStandaloneDistort : Component, IImageEffect
{
    static readonly int picture = Shader.Id("_DistortTex");

    public Material? mMtrl;

    /// <summary>
    /// Draws the distorting objects into its target, which <see cref="mMtrl"/> reads as "_DistortTex".
    /// </summary>
    public Camera? camDistort;

    protected override void OnEnabled() => Switch(true);

    protected override void OnDisabled() => Switch(false);

    void Switch(bool on)
    {
        if (camDistort.IsAlive())
            camDistort.Node.Active = on;
    }

    public void Apply(Texture source, RenderTexture? output)
    {
        if (mMtrl.IsAlive() && camDistort is { Target: { } drawn })
            mMtrl.Set(picture, drawn);
        Draw.Copy(source, output, mMtrl.IsAlive() ? mMtrl : null);
    }
}
