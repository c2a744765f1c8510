namespace Vorn;

/// <summary>How the scene fades into the distance.</summary>
[Record]
public struct Fog
{
    public bool On;
    public FogKind Kind;
    public Color Color;
    public float Start;
    public float End;
    public float Density;
}
