namespace Orvel;

/// <summary>How a sub-act would mind the bounds of the scene. It is read, but all mind them.</summary>
public enum ePlayerSubActBoundMode
{
    inside,
    free,
    onewayin,
}
