namespace Orvel;

/// <summary>How a part of an act minds the bounds of the scene.</summary>
public enum ePlayerSubActBoundMode
{
    inside,
    free,
    onewayin,
}
