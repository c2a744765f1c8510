/*
 * Carries shader names and render-queue numbers as two separate arrays, both empty by default.
 */
namespace Orvel;

public partial class FXTextureAssign : Component
{
    public string[] arShaderName = [];
    public int[] arRenderQ = [];
}
