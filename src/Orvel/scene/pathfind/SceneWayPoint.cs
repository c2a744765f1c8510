namespace Orvel;

/// <summary>A place on the way through the stage.</summary>
public sealed class SceneWayPoint : Component
{
    public int nIndex { get; set; }

    /// <summary>Whether the AI has led the hero to this point.</summary>
    public bool bClosed { get; set; }

    public Vector3 GetPos() => Node.Position;
}
