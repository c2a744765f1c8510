namespace Orvel;

/// <summary>Stands for an NPC's place while it is moved about.</summary>
public sealed class GameSceneNPCPlacementProxy : Component
{
    public GameSceneNPCPlacement data;

    // For the tools with which stages are made; the client reads none of these.
    public string sError = "";
    public Node? goSceneEntity;
    public GameSceneNPCPlacement data_old;

    /// <summary>The place as the marker stands now.</summary>
    public GameSceneNPCPlacement GetData()
    {
        data.vPos = Node.Position;
        data.face = Num.Round(Node.Euler.Y);
        return data;
    }

    /// <summary>Does nothing; kept for its callers.</summary>
    public void EditorForceUpdate() { }
}
