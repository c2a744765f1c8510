namespace Orvel;

/// <summary>
/// Whether a force field pushes away from its centre, or the way its parent looks. With a strength below 0 it pulls.
/// </summary>
public enum eForceFieldForceDirType
{
    attract = 1,
    direction,
}
