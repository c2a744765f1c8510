namespace Orvel;

/// <summary>How a sub-act minds the bounds of the scene.</summary>
public enum ePlayerSubActBoundMode
{
    inside,
    free,
    onewayin,
}
