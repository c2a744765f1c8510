/*
 * Manages the effects on one player. The Start methods return the effect or null, and lstEffObj is
 * the list that StopEffectByWholeTag searches; stopping switches off the effect's node and leaves
 * its entry in the list.
 */
namespace Orvel;

public partial class PlayerEffectMgr : Component
{
    public PlayerObj? mPlayer;
    public List<EfObj> lstEffObj = [];
    public int nAutoSetRenderQueue;
    public bool bNeedAutoSetLayer;

    public EfAct? StartActEffect(PlayerActEffectConf EffConf) => null;
    public EfPlayerModelMtrlEff? StartMtrlEff(string sFile) => null;
    public EfObj? StartEffect(string sPrefab, FunctionParamSet? fps) => null;
    public EfObj? StartEffectWithPos(string sPrefab, Vector3 vInitGPos) => null;

    /// <summary>For owners whose tags are numbers: "12" must not end what belongs to "1203".</summary>
    public void StopEffectByWholeTag(string tag)
    {
        // The var pattern also matches a null entry, so the liveness test must come before the
        // node is touched. The loop has no early exit, so several effects that share the tag all
        // stop.
        for (int i = 0; i < lstEffObj.Count; i++)
            if (lstEffObj[i] is var effect && effect.IsAlive() && effect.Node.Active && effect.sEffTag == tag) effect.Node.Active = false;
    }

    public void OnInit(PlayerObj pl) { }
    public void OnUpdate(float dt) { }
    public void OnInterupt(bool bPassive) { }
    public void NotifyFocusOut() { }
    public void Release() { }
    public EfObj? StartActEffectWParams(string sEff, object? oFps) => null;
}
