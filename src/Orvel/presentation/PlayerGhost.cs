/*
 * Holds the playback state of a player's ghost: start parameters, original scale, elapsed time and
 * materials, whose count is stored apart from the array.
 */
namespace Orvel;

public partial class PlayerGhost : Component
{
    public enum STYLE { S_ALPHA_COLOR, S_ALPHA_COLOR_TEX }
    public enum HIDEPART { HP_NONE, HP_BODY, HP_WEAPON }

    public Vector3 vOriScale;
    public PlayerGhostStartParam? mStartParam;
    public float fTimeEllaps;
    public bool m_bIsPlaying;
    public int m_iNumMaterial;
    public Material[] m_aMaterial = [];
}
