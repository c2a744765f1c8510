namespace Orvel;

/// <summary>Which move input a way out of an act asks for.</summary>
public enum ePlayerStateSwitchMoveKeyType
{
    none,
    any,
}
