namespace Orvel;

public partial class PlayerEffectMgr : Component
{
    public PlayerObj? mPlayer;
    public List<EfObj> lstEffObj = [];
    public int nAutoSetRenderQueue;
    public bool bNeedAutoSetLayer;

    public EfAct? StartActEffect(PlayerActEffectConf EffConf) => null;
    public EfPlayerModelMtrlEff? StartMtrlEff(string sFile) => null;

    public void OnInit(PlayerObj pl) { }
    public void OnUpdate(float dt) { }
    public void OnInterupt(bool bPassive) { }
    public void NotifyFocusOut() { }
    public void Release() { }
    public EfObj? StartActEffectWParams(string sEff, object? oFps) => null;
}
