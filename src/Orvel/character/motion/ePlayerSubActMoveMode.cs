namespace Orvel;

/// <summary>Whether a character walks, flies as its act says, or flies under gravity.</summary>
public enum ePlayerSubActMoveMode
{
    ground,
    fly,
    grav_fly,
}
