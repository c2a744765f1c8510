/*
 * Holds a box's two corners, its flags and its id.
 */
namespace Orvel;

public partial class GameColliderBox : Component
{
    /// <summary>
    /// The struct is nullable: null differs from parameters left at their defaults, and reading it
    /// yields a copy.
    /// </summary>
    public AABBColiderParams? mParams;
    public bool bIsExecuteCallBackBoth;
    public Vector3 _vMin;
    public Vector3 _vMax;
    public bool bEnableCol;
    public bool bDestroyed;
    public int nInstanceID;
    public float fRadius2DCached;
    public List<int> lstCollidersLast = [];
}
