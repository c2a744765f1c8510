/*
 * Carries what PlayerStateMgr.SetState needs for a switch; as a struct it is copied on assignment,
 * so changing a copy leaves the source as it was.
 */
namespace Orvel;

public partial struct PlayerStateStartParam
{
    public int nState;
    public int nStateParam;
    public float nFace;
    public float fHurtFreezeFrame;
    public int nStartSubAct;
    public Vector3 vSpeed;
    public Vector3 vDestPos;
    public float fRotateSpeed;
    public SkillItem? skit;
}
