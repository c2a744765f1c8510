namespace Orvel;

/// <summary>The marker of an NPC's placement while a stage is edited.</summary>
public sealed class GameSceneNPCPlacementProxy : Component
{
    public GameSceneNPCPlacement data;

    // For the tools with which stages are made; the client reads none of these.
    public string sError = "";
    public Node? goSceneEntity;
    public GameSceneNPCPlacement data_old;

    /// <summary>The placement with the current position and heading of the marker.</summary>
    public GameSceneNPCPlacement GetData()
    {
        data.vPos = Node.Position;
        data.face = Num.Round(Node.Euler.Y);
        return data;
    }

    /// <summary>Does nothing; kept for its callers.</summary>
    public void EditorForceUpdate() { }
}
