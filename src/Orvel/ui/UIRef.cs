namespace Orvel;

public partial class UIRef : Component
{
    public Shader? arShader;
    public Material? arMaterial;
}
