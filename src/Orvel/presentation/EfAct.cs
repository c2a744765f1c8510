/*
 * Adds to an effect its position and rotation modes, the tag point it is bound to, and its offset,
 * scale and start pose.
 */
namespace Orvel;

public partial class EfAct : EfObj
{
    public eUpdatePositionMode ePositionMode;
    public eUpdateRotationMode eRotationMode;
    public int nInteruptByHit;
    public ModelTagPoint? tagBind;
    public Vector3 vOffsetFromConf;
    public Vector3 vScaleFromConf;
    public Vector3 vStartGlobalPos;
    public Quaternion qStartGlobalRot;
}
