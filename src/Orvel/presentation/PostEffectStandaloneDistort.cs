namespace Orvel;

/// <summary>Bends the camera's picture where the distortion camera has drawn; while it is off, that camera rests.</summary>
public sealed class PostEffectStandaloneDistort : Component, IImageEffect
{
    public Material? mMtrl;
    public Camera? camDistort;

    protected override void OnEnabled() => Switch(true);
    protected override void OnDisabled() => Switch(false);

    void Switch(bool on)
    {
        if (camDistort.IsAlive()) camDistort.Node.Active = on;
    }

    public void Apply(Texture source, RenderTexture? output) => Draw.Copy(source, output, mMtrl.IsAlive() ? mMtrl : null);
}
