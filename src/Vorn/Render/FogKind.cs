/*
 * Selects the fog formula in Fog.Kind; a default Fog is Linear, the zero value.
 */
namespace Vorn;

public enum FogKind
{
    Linear,
    Exponential,
}
