namespace Orvel;

/// <summary>
/// A group of places for NPCs, spawned together by the name of its object. While a stage is made, markers stand for the
/// places.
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

    /// <summary>Takes the places over from the markers.</summary>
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
