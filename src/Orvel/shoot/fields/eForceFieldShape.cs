namespace Orvel;

/// <summary>The shapes of force fields.</summary>
public enum eForceFieldShape
{
    box,
    cylinder,
}
