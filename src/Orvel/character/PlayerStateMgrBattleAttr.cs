/*
 * Holds the battle flags and overrides of one PlayerStateMgr, which creates its own instance; a
 * new one has its flags off and no hit box override.
 */
namespace Orvel;

public partial class PlayerStateMgrBattleAttr
{
    public float bati;
    public bool invincipal;
    public bool hidebody;
    public string[] arHidePart = [];
    public bool hideeffect;
    public bool noshadow;
    public int nWingState;
    public AttackBoxConf? mHitBoxOverride;
    public bool freemove;
    public bool moving;
    public bool dynbone_simulation;
    public string sModelAnmHitOverride = "";
    public float sModelAnmHitOverrideFrame;
    public float fModelAnmHitOverrideTimeRemain;
}
