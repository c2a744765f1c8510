namespace Orvel;

/// <summary>
/// The direction in which a force field pushes: away from its centre, or the way its parent faces. A strength below 0
/// reverses it.
/// </summary>
public enum eForceFieldForceDirType
{
    attract = 1,
    direction,
}
