namespace Orvel;

/// <summary>Makes a model transparent while it spans the vertical centre line of the screen.</summary>
public sealed class SceneModelAutoAlphaByCamFocus : Component
{
    static readonly int color = Shader.Id("_Color");

    /// <summary>A factor on the width of the model, for the check whether it spans the centre line.</summary>
    public float fOcclusionScaleAdjust = 1;
    public float fMinimalAlpha = 0.1f;

    /// <summary>If null, the main camera is used.</summary>
    public Camera? cam;
    Material? mtrl;
    float fOriAlpha = 1;
    float fCurAlpha = 1;
    float fExtendX = 1;

    protected override void OnCreated()
    {
        if (Node.Get<MeshRenderer>() is not { } renderer)
        {
            Active = false;
            return;
        }
        mtrl = renderer.Own;
        fOriAlpha = mtrl?.GetColor(color).A ?? 1;
        fCurAlpha = fOriAlpha;
        fExtendX = renderer.Bounds.Size.X / 2 * fOcclusionScaleAdjust;
    }

    protected override void OnStep()
    {
        if (mtrl == null)
            return;

        if (!cam.IsAlive())
            cam = Camera.Main;
        if (cam == null)
        {
            Active = false;
            return;
        }
        float middle = cam.ToView(Node.Position).X;
        float right = cam.ToView(Node.Position + Vector3.UnitX * fExtendX).X;
        float left = 2 * middle - right;
        bool coversMiddle = left <= 0.5f && right >= 0.5f;
        fCurAlpha = Num.Toward(fCurAlpha, coversMiddle ? fMinimalAlpha : fOriAlpha, Clock.Delta);
        mtrl.Set(color, mtrl.GetColor(color) with { A = fCurAlpha });
    }
}
