namespace Orvel;

/// <summary>
/// A list of NPCs with their positions. The instruction "spawn_npcplacements" finds the list by the name of this node,
/// and spawns the NPCs, except those outside the sections with a way point. While a stage is edited, each placement is
/// a marker node.
/// </summary>
public sealed class GameSceneNPCPlacementContainer : Component
{
    public List<GameSceneNPCPlacement> lstPlacement = [];

    public void InstantiateNPCPlacements()
    {
        ClearProxys();
        foreach (var place in lstPlacement)
            InstantiateOnePlacement(place);
    }

    public void CreateOneNPCPlacement(GameSceneNPCPlacement plc) => InstantiateOnePlacement(plc);

    public void InstantiateOnePlacement(GameSceneNPCPlacement plc)
    {
        var marker = new Node($"{plc.nSceneNPCIdx}", Node) { LocalEuler = new(0, plc.face, 0), Position = plc.vPos };
        marker.Add<GameSceneNPCPlacementProxy>().data = plc;
    }

    /// <summary>Reads the placements back from the markers, and removes the markers.</summary>
    public void SaveNPCPlacements()
    {
        lstPlacement = Proxys().ConvertAll(proxy => proxy.GetData());
        ClearProxys();
    }

    public void ClearProxys() => Proxys().ForEach(proxy => Engine.DestroyNow(proxy.Node));

    List<GameSceneNPCPlacementProxy> Proxys()
    {
        var found = new List<GameSceneNPCPlacementProxy>();
        Node.AllBelow(found, true);
        return found;
    }
}
