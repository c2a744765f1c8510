/*
 * Carries a single switch for renderer debug output, off unless set.
 */
namespace Orvel;

public partial class ModelValidateMaterialShader : Component
{
    public bool bPrintRendererDebug;
}
