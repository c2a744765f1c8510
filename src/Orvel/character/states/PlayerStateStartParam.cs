namespace Orvel;

/// <summary>How to enter a state: which one, with which act, and what the act is given.</summary>
public struct PlayerStateStartParam
{
    /// <summary>One of ePlayerState, and the act to play in it.</summary>
    public int nState;
    public int nStateParam;
    public float nFace;

    /// <summary>In act frames.</summary>
    public float fHurtFreezeFrame;
    public int nStartSubAct;
    public Vector3 vSpeed;
    public Vector3 vDestPos;
    public float fRotateSpeed;
    public SkillItem? skit;

    public void SetZero() => this = default;

    public void SetStateAuto(int st)
    {
        nState = st;
        nStateParam = st * 10;
        skit = null;
    }

    public void SetStateParamAuto(int stp)
    {
        nState = PlayerDef.StateParamToState(stp);
        nStateParam = stp;
        skit = null;
    }

    public static PlayerStateStartParam NewFromState(int st) => new() { nState = st, nStateParam = st * 10 };

    public static PlayerStateStartParam NewFromStateParam(int stp) =>
        new() { nState = PlayerDef.StateParamToState(stp), nStateParam = stp };
}
