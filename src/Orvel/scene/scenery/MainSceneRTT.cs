namespace Orvel;

/// <summary>Renders the scene into a texture on request, blurred if wanted.</summary>
public sealed class MainSceneRTT : Component
{
    public Camera? mCam;

    /// <summary>Holds the image between the two passes of the blur.</summary>
    public RenderTexture? mTex2;

    public Material? mtrlHorBlur;
    public Material? mtrlVertBlur;
    public bool bDoBlur = true;

    /// <summary>The texture into which the camera renders.</summary>
    public RenderTexture? mTex1 { get; set; }

    protected override void OnCreated() => mTex1 = mCam?.Target;

    public void RenderFrame()
    {
        if (!mCam.IsAlive() || !mTex1.IsAlive() || !mTex2.IsAlive())
            return;
        if (!mtrlHorBlur.IsAlive() || !mtrlVertBlur.IsAlive() || Camera.Main is not { } main)
            return;

        mCam.Aspect = main.Aspect;
        mCam.Render();
        if (!bDoBlur)
            return;

        Draw.Copy(mTex1, mTex2, mtrlHorBlur);
        Draw.Copy(mTex2, mTex1, mtrlVertBlur);
    }
}
