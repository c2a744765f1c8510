namespace Orvel;

/// <summary>Stands for an NPC's place while it is moved about.</summary>
public sealed class GameSceneNPCPlacementProxy : Component
{
    public GameSceneNPCPlacement data;

    /// <summary>The place as the marker stands now.</summary>
    public GameSceneNPCPlacement GetData()
    {
        data.vPos = Node.Position;
        data.face = Num.Round(Node.Euler.Y);
        return data;
    }
}
