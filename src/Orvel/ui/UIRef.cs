namespace Orvel;

/// <summary>Holds what many screens share, so that it stays loaded.</summary>
public sealed class UIRef : Component
{
    public Node?[] arGo = [];
    public Node?[] arAtlas = [];
    public Shader?[] arShader = [];
    public Material?[] arMaterial = [];
}
