namespace Orvel;

public partial class UIBattle : UIView
{
    /// <summary>Hears of all that the fight's screens need from scripts.</summary>
    public UILuaNode? mLuaUIBattle;

    public void InvokeViewItem(FunctionParamSet fps) => mLuaUIBattle?.OnEventWithParam("InvokeViewItem", ScriptUtils.GetParams1(fps));

    public void OnKeyBack() { }
    public void Init(Battle battle) { }
    public void OnBattleStartOK() { }
    public void NotifyPlayerDead(PlayerObj pl) { }
    public void ShowHitResult(PlayerHitResult hitres) { }

    public UIBattleSkill? mUISkill;
    public Joystick5? mJs5;

    public EfObj? StartPubUIEffect(string file, string layer) => null;
    public void StopPubUIEffByTag(string sTag) { }
    public void ShowHeal(PlayerObj TargetP, float fHP) { }
    public void ShowHitNumOnly(PlayerObj TargetP, float fDam) { }
    public void ShowPlayerDialog(PlayerObj npc, int dlgidx) { }
    public void UstateTextFly(string text, string icon, Vector3 vWorldPos) { }

    public UINPCDialog? InvokeUINPCDlg(int dlg_id, object? ofps) => null;
    public bool IsNPCDialogActive() => false;
    public void ShowStartEffect() { }

    public UIBattleProcessTipText? mProcessTipText;
    public PlayerInfoBoardContainer? mInfoBoardRoot;
    public UIPlayerInstantUstate? mSelfUstateTextFly;
}
