/*
 * Keeps the changing state of one number: its world position, group, elapsed time, and a lifetime
 * that starts at 1.
 */
namespace Orvel;

public partial class GUINumberSpringEffector : Component
{
    public UINumberTexture? m_num;
    public Vector3 vWorldPos;
    public float m_globalNumberSizeAdjust = 1f;
    public int nGroup;
    public EaseOutFloat? smvPush;
    public float mTimeEllaps;
    public float m_fLifeTime = 1f;
    public Vector3 m_spawnOffset;
    public Vector3 vNumOriPos;
    public Vector3 vBGPicOriPos;
}
