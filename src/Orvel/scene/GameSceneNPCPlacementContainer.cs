/*
 * Carries a list of NPC placements, empty at first, on a component.
 */
namespace Orvel;

public partial class GameSceneNPCPlacementContainer : Component
{
    public List<GameSceneNPCPlacement> lstPlacement = [];
}
