namespace Orvel;

public partial class PlayerGhost : Component
{
    public Vector3 vOriScale;
    public PlayerGhostStartParam? mStartParam;
    public float fTimeEllaps;
    public bool m_bIsPlaying;
    public int m_iNumMaterial;
    public Material[] m_aMaterial = [];
}
