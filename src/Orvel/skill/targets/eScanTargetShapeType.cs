namespace Orvel;

/// <summary>The shapes in which targets are looked for.</summary>
public enum eScanTargetShapeType
{
    circle,
}
