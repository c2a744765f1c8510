namespace Orvel;

/// <summary>How to enter a state: which one, with which act, and what the act is given.</summary>
public struct PlayerStateStartParam
{
    /// <summary>One of ePlayerState, and the act to play in it.</summary>
    public int nState, nStateParam;
    public float nFace;
    /// <summary>In act frames.</summary>
    public float fHurtFreezeFrame;
    public int nStartSubAct;
    public Vector3 vSpeed, vDestPos;
    public float fRotateSpeed;
    public SkillItem? skit;

    public void SetZero() => this = default;
    public void SetStateAuto(int st) => (nState, nStateParam, skit) = (st, st * 10, null);
    public void SetStateParamAuto(int stp) => (nState, nStateParam, skit) = (PlayerDef.StateParamToState(stp), stp, null);

    public static PlayerStateStartParam NewFromState(int st) => new() { nState = st, nStateParam = st * 10 };
    public static PlayerStateStartParam NewFromStateParam(int stp) => new() { nState = PlayerDef.StateParamToState(stp), nStateParam = stp };
}
