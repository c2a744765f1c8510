/*
 * Holds two vector arrays under one name, with a frame count and a loop flag.
 */
namespace Orvel;

public partial class PlayerRootMotionCurveClust
{
    public string name = "";
    public Vector3[] arMo = [];
    public Vector3[] arSk = [];
    public int nFrameCount;
    public bool bLoop;
}
