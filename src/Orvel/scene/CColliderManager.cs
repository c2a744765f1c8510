/*
 * Keeps boxes in three lists of the same element type, so one box can stand in several of them.
 */
namespace Orvel;

public partial class CColliderManager
{
    public void Update() { }

    public List<GameColliderBox> lstRigidBodys = [];
    public List<GameColliderBox> lstColliders = [];
    public List<GameColliderBox> lstCollidersCurrent = [];
    public bool bEnableColliderIDSort;
    /// <summary>
    /// Holds integers, not boxes like the lists above.
    /// </summary>
    public List<int> lstRemoveColliders = [];
    public int _nInstanceIDGen;

    public void AddCollider(GameColliderBox collider) { }
}
