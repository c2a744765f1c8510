namespace Orvel;

/// <summary>Keeps resources loaded as long as its object lives.</summary>
public sealed class ResRef : Component
{
    public Node[] arGo = [];
    public Shader[] arShader = [];
    public Texture[] arTexture = [];
}
