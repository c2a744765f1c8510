/*
 * Adds a frame value and a function name to the shared motion settings.
 */
namespace Orvel;

public partial class ShootMotionConf_GenCurve : ShootMotionConf
{
    public float fFrame;
    public string sFunc = "";
}
