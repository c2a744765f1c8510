/*
 * Holds a prefix for role textures, which starts empty.
 */
namespace Orvel;

public partial class UISelfRoleTexture : Component
{
    public string sRoleTexturePrefix = "";
}
