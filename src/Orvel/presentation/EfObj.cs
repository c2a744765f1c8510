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
    public eTimeUpdateMode mUpdateMode;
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

    public bool IsEnded() => fLifeSpan < fTimeEllaps;

    public virtual void SetScale(float fScale) { }
}
