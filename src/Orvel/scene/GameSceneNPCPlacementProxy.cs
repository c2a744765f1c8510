/*
 * Holds a placement and an older one as separate struct copies, with an error text.
 */
namespace Orvel;

public partial class GameSceneNPCPlacementProxy : Component
{
    public string sError = "";
    public GameSceneNPCPlacement? data;
    public Node? goSceneEntity;
    public GameSceneNPCPlacement? data_old;
}
