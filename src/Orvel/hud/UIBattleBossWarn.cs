namespace Orvel;

public partial class UIBattleBossWarn : Component
{
    public float fEffectDuration = 5f;
    public float fFadeDuration = 2f;
    public FunctionParamSet? fps;
    public string sBossNamePrefix = "";
    public string sBossPicPrefix = "";
    public UITextLocalize? ltxtBossDesc;
    public bool bOldHoldLogic;
}
