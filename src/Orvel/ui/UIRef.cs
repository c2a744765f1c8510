namespace Orvel;

/// <summary>
/// Objects, atlases, shaders and materials that many screens share. Being listed here keeps them loaded.
/// </summary>
public sealed class UIRef : Component
{
    public Node?[] arGo = [];
    public Node?[] arAtlas = [];
    public Shader?[] arShader = [];
    public Material?[] arMaterial = [];
}
