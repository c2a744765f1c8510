/*
 * Describes a ghost by start and end values of colour and scale; with both scales at 1, its size
 * stays unchanged by default.
 */
namespace Orvel;

public partial class PlayerGhostStartParam
{
    public Color cStart;
    public Color cEnd;
    public float fLifeTime = 0.3f;
    public float fScaleStart = 1f;
    public float fScaleEnd = 1f;
    public string sAnm = "";
    public float fAnmFrame;
    public Vector3 vOffset;
}
