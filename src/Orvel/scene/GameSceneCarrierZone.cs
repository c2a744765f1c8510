/*
 * Stores a carrier zone's extent, last position and last change of position.
 */
namespace Orvel;

public partial class GameSceneCarrierZone : Component
{
    public Vector3 vExt;
    public Vector3 vLastDeltaPos;
    public Vector3 _vLastPos;
}
