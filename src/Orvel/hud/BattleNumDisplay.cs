/*
 * Stores the offsets, curves, limits and counters for showing battle numbers, all as public
 * mutable fields. The four curves and both nodes may be null, while the size starts at 1 and the
 * maximum count at 25.
 */
namespace Orvel;

public partial class BattleNumDisplay : Component
{
    public Vector2 m_SpringNumberPosOffset;
    public float m_SpringNumberSize = 1f;
    public Vector2 m_SpringNumberWorldSpawnOffset;
    public Vector2 m_SpringRamdonSpawnRange;
    public Curve? m_springEffectorOffsetX;
    public Curve? m_springEffectorOffsetY;
    public Curve? m_springEffectorScale;
    public Curve? m_springEffectorAlpha;
    public Node? m_resNumber;
    public float fDuration;
    public int m_nMaxCount = 25;
    public Node? m_NumberRoot;
    public bool bEnablePushUp;
    public float fPushUpDist;
    public float fPushUpIntervalMax;
    public float fPushUpRangeX = 1f;
    public float fPushUpRangeYMin;
    public float fLastSpawnTime;
    public int nSpawnGroupAutoGen;
}
