namespace Vorn;

/// <summary>Baked light of a stage: its colours and, if there are any, its directions.</summary>
[Record]
public struct LightMapPair
{
    public Texture? Color;
    public Texture? Direction;
}
