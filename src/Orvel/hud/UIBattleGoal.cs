namespace Orvel;

public partial class UIBattleGoal : Component
{
    public UITextLocalize? ltxtTime;
    public UITextLocalize? ltxtSceneSerial;
    public UITextLocalize? ltxtRemainNPC;
    public UISizer? mProgRepositioner;
    public float fTimeRefreshInterval = 1f;
    public float fUpdateEllaps;
    public int iLastTime = -1;
}
