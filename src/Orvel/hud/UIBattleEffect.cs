namespace Orvel;

public partial class UIBattleEffect : Component
{
    public float fStartDuration = 2f;
    public UITextLocalize? ltxtStageNum;
    public float fClearDuration = 2f;
    public float fComboKillDuration = 1f;
    public UIChildrenSwitcher? csComboKill;
    public float fShoutDuration = 1.5f;
    public Texture[] arImShoutTex = [];
}
