/*
 * Holds the state of one dropped item, from its configuration and model to its speed and the time
 * in its state.
 */
namespace Orvel;

public partial class ItemDropObj : Component
{
    public ItemDropRoot? mRoot;
    public ItemDropConf? mSpParam;
    public Node? anmModel;
    public int nItemIdx;
    public int nItemNum;
    public string sUISpawnObjPath = "";
    public Vector3 _vSpeed;
    public float fStateEllaps;
    public float fGroundHeight;

    /// <summary>
    /// The parameter fGroundHeight hides the field of that name, which a body with these parameter
    /// names reaches only through "this".
    /// </summary>
    public virtual void DoStart(float nFace, float fGroundHeight) { }
}
