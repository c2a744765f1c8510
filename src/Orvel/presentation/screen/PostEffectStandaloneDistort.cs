namespace Orvel;

/// <summary>Bends the camera's picture where the distortion camera has drawn; while it is off, that camera rests.</summary>
public sealed class PostEffectStandaloneDistort : Component, IImageEffect
{
    static readonly int picture = Shader.Id("_DistortTex");

    public Material? mMtrl;
    public Camera? camDistort;
    RenderTexture? made;

    protected override void OnCreated()
    {
        // What pushes the picture is soft: half its size will do.
        if (camDistort is { Target: null })
            camDistort.Target = made = new(Draw.PixelWidth / 2, Draw.PixelHeight / 2, 0, halfFloat: false);
    }

    protected override void OnRemoved() => made?.Release();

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
