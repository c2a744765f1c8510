namespace Orvel;

/// <summary>A path through space, given by its points.</summary>
public sealed class CurveData
{
    public string name = "";
    public Vector3[] arVtx = [];

    public Vector3 FirstPos() => arVtx.Length > 0 ? arVtx[0] : default;
}
