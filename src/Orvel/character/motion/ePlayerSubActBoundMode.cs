namespace Orvel;

/// <summary>How a sub-act treats the bounds of the scene. Read, but without effect.</summary>
public enum ePlayerSubActBoundMode
{
    inside,
    free,
    onewayin,
}
