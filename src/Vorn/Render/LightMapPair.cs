namespace Vorn;

/// <summary>A light map with baked light: its colours and, if there are any, its directions.</summary>
[Record]
public struct LightMapPair
{
    public Texture? Color;
    public Texture? Direction;
}
