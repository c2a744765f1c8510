namespace Orvel;

/// <summary>A force field adds speed or moves.</summary>
public enum eForceFieldForceType
{
    add_force = 1,
    add_move,
}
