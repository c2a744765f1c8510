namespace Orvel;

public partial class PlayerStateMgr
{
    public PlayerState[] arStateList = [];
    public PlayerState? mCurState;
    public PlayerObj? mPlayer;
    public PlayerStateStartParam? mCurStateStartParamCached;
    public PlayerStateMgrBattleAttr? mStateMgrBattleAttr;
    public string sCurAnmName = "";
    public float fCurAnmFrame;
    public string sCurWeaponAnmName = "";
    public int nDefaultStandStateParam;
    public int nDefaultMoveParam;
    public int nDefaultMoveFastParam;
    public bool bAutoTurnToAITarget;
}
