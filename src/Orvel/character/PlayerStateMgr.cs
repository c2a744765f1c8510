using Vorn.Lua;

namespace Orvel;

/// <summary>What a character does: one of up to 50 states, each of which plays acts. Every change goes through SetState.</summary>
[Script]
public partial class PlayerStateMgr
{
    public const int StateCount = 50;

    /// <summary>The acts that every character has, those of its role, and those of what it holds; a later one goes before an earlier one.</summary>
    public PlayerActConfGroup? mActConfGroupBase, mActConfGroupRole, mActConfGroupWeapon;
    public PlayerState?[] arStateList = [];
    public PlayerState? mCurState;
    public PlayerObj mPlayer;
    /// <summary>Of the last switch that came through.</summary>
    public PlayerStateStartParam mCurStateStartParamCached;
    public PlayerStateMgrBattleAttr mStateMgrBattleAttr = new();
    /// <summary>What the model plays; the timeline writes it.</summary>
    public string sCurAnmName = "", sCurWeaponAnmName = "";
    public float fCurAnmFrame;
    public int nDefaultStandStateParam = 100, nDefaultMoveParam = 110, nDefaultMoveFastParam = 120;
    public bool bAutoTurnToAITarget;

    public PlayerStateMgr(PlayerObj player) => mPlayer = player;

    /// <summary>The group of acts that counts first.</summary>
    public int ActType => 0;

    public void Start(int nActTypeRole, int nActWpn, int eStartState) { }
    public void UpdateFrame(float fDeltaTime) { }
    public bool SetState(PlayerStateStartParam pssp) => false;
    public bool SetStateByType(int pstate) => SetState(PlayerStateStartParam.NewFromState(pstate));
    public bool SetStateByTypeParam(int pstate, int stparam) => SetState(new() { nState = pstate, nStateParam = stparam });
    public bool SetStateByParam(int nstparam) => SetState(PlayerStateStartParam.NewFromStateParam(nstparam));
    public bool HasStateForParam(int nParam) => false;
    public int GetCurState() => 0;
    public int GetCurActParam() => 0;
    public bool GetFreeMoveInputDir(int nInputIndex, out Vector2 vDir) { vDir = default; return false; }
    public bool DoMoveByInput(int nInputIndex, float fSpeedx, float fSpeedz, float fDeltaTime, bool bMoveWithoutInput) => false;
    public void SetHitLagAnmOverride(float fFrame, float fDuration) { }
    public void GetModelAnmState(out string sAnmName, out string sWpnAnm, out float fFrame) => (sAnmName, sWpnAnm, fFrame) = ("", "", 0);
    public int GetSubActMoveMode() => 0;
    public bool IsOffGround() => false;
    public bool IsLieState() => false;
}
