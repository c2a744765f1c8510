/*
 * Runs the life of an effect on a clock of its own. EffectStart shows the node and sets the clock
 * to zero; in manual mode the owner then calls EffectUpdateManual, which advances the clock
 * through _EffectUpdate and hides the node once the life span is over. Hiding does not destroy the
 * node, so EffectStart can show it again.
 */
namespace Orvel;

public partial class EfObj : Component
{
    public void AutoTurnToFace(float face) => Node.Euler = new(0, face, 0);

    public string sDesc = "";
    public float fLifeSpan = 1f;
    public string sEffTag = "";
    public bool bDeactivateMeshByAlpha;
    public bool bUseMirror;
    public float fDelayFrameHint;
    public float fTimeScaleSelf = 1f;
    public Animator? antMain;
    public float fTimeEllaps;
    public bool bBindEnableHint;
    public string sBindHint = "";
    public int nIDGen;
    public Node? oOwnerObject;
    public string _GameObjectNameCached = "";
    public Vector3 vOriScale;
    public eTimeUpdateMode mUpdateMode = eTimeUpdateMode.manual;
    public CBGetTimeScale? mcbGetTimeScale;
    public ClipPlayer[] arChildAnimation = [];
    public List<ClipPlayer> lstChildAnimationState = [];
    public Particles[] arPS = [];
    public Animator[] arAnt = [];
    public EfSubTimingBase[] arSubTiming = [];

    public virtual void EffectStart()
    {
        Node.Active = true;
        fTimeEllaps = 0;
    }

    protected override void OnFirstStep() => _GameObjectNameCached = Node.Name;

    /// <summary>The owner's step; an effect whose time is over goes off.</summary>
    public void EffectUpdateManual(float fDeltaRealTime, float fTimeScale)
    {
        // In other modes the call changes neither the clock nor the node.
        if (mUpdateMode != eTimeUpdateMode.manual) return;
        _EffectUpdate(fDeltaRealTime, fTimeScale);
        if (IsEnded()) Node.Active = false;
    }

    /// <summary>
    /// The scales multiply: a real step of 0.1 at fTimeScale 0.5 and fTimeScaleSelf 2 adds 0.1.
    /// </summary>
    public virtual void _EffectUpdate(float fDeltaRealTime, float fTimeScale) => fTimeEllaps += fDeltaRealTime * fTimeScale * fTimeScaleSelf;

    /// <summary>
    /// Strict, so an effect at exactly its life span has not ended.
    /// </summary>
    public bool IsEnded() => fLifeSpan < fTimeEllaps;

    public virtual void SetScale(float fScale) { }
}
