namespace Orvel;

public partial class UIBattleProcessTipText : Component
{
    public UITextLocalize? ltxt;
    public UITextLocalize? ltxt2;
    public string lstFormats = "";
    public float fDuration = 3f;
    public float fTimeRemain;
}
