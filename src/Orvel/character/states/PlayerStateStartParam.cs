namespace Orvel;

/// <summary>The parameters for entering a state: the state, its act, and what the act needs to know.</summary>
public struct PlayerStateStartParam
{
    /// <summary>The <see cref="ePlayerState"/> to enter.</summary>
    public int nState;

    /// <summary>The act to play in it.</summary>
    public int nStateParam;

    public float nFace;

    /// <summary>How long a hit freezes the character, in act frames.</summary>
    public float fHurtFreezeFrame;

    /// <summary>Index of the sub-act with which the act begins.</summary>
    public int nStartSubAct;

    /// <summary>Added to the character's velocity at the start, in metres a second.</summary>
    public Vector3 vSpeed;
    public Vector3 vDestPos;
    public float fRotateSpeed;

    /// <summary>The skill that starts the act; null for any other start.</summary>
    public SkillItem? skit;

    public void SetZero() => this = default;

    public void SetStateAuto(int st)
    {
        nState = st;
        nStateParam = st * ActIds.ActsPerState;
        skit = null;
    }

    public void SetStateParamAuto(int stp)
    {
        nState = PlayerDef.StateParamToState(stp);
        nStateParam = stp;
        skit = null;
    }

    /// <summary>A state with its first act.</summary>
    public static PlayerStateStartParam NewFromState(int st) =>
        new() { nState = st, nStateParam = st * ActIds.ActsPerState };

    /// <summary>An act in the state that its number names.</summary>
    public static PlayerStateStartParam NewFromStateParam(int stp) =>
        new() { nState = PlayerDef.StateParamToState(stp), nStateParam = stp };
}
