namespace Orvel;

public partial class UIBattle : UIView
{
    public void OnKeyBack() { }

    public UIBattleSkill? mUISkill;

    public EfObj? StartPubUIEffect(string file, string layer) => null;
    public void ShowPlayerDialog(PlayerObj npc, int dlgidx) { }
    public void UstateTextFly(string text, string icon, Vector3 vWorldPos) { }

    public PlayerInfoBoardContainer? mInfoBoardRoot;
    public UIPlayerInstantUstate? mSelfUstateTextFly;
}
