namespace Orvel;

/// <summary>The movement input that a state switch asks for.</summary>
public enum ePlayerStateSwitchMoveKeyType
{
    none,
    any,
}
