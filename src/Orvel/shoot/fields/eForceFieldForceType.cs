namespace Orvel;

/// <summary>What a force field changes: the speed of a character, or its position.</summary>
public enum eForceFieldForceType
{
    add_force = 1,
    add_move,
}
