/*
 * Remembers a renderer and a saved material, both null at first.
 */
namespace Orvel;

public partial class ModelShaderTextureSwitch : Component
{
    public Renderer? _rendCached;
    public Material? saveMat;
}
