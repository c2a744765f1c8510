namespace Orvel;

/// <summary>A force field pulls to its centre or pushes the way its parent looks.</summary>
public enum eForceFieldForceDirType
{
    attract = 1,
    direction,
}
