namespace Orvel;

/// <summary>The base of every screen that a view shows.</summary>
public partial class UIForm : Component
{
    public const int NeverShown = 0;
    public const int Ignoring = 1;
    public const int Shown = 2;
    public const int Hiding = 3;
    public const int Hidden = 4;

    public int eStatus { get; set; }

    /// <summary>The layer on which it was shown last.</summary>
    [NotData]
    public int nModalLayer;

    /// <summary>The parameters of all shows so far, and the form's tags.</summary>
    public FunctionParamSet? mFps = new();
    public string sInfo = "";

    [NotData]
    public int nPanelDepthRange;

    protected override void OnCreated() => _OnAwake();

    protected override void OnRemoved()
    {
        if (eStatus is Ignoring or Shown)
            _OnHide();
    }

    public virtual void _OnAwake() { }

    /// <summary>Ends a gradual hide: the object goes off and the form counts as hidden.</summary>
    public virtual IEnumerator<Wait> crHide()
    {
        EndHide();
        yield break;
    }

    /// <summary>Dialogs are heard when they open, unless "NoAudio" is set.</summary>
    public virtual void _OnShow(FunctionParamSet? fps) => PlayDialogSound("System_Dialog", fps);

    public virtual void _OnHide() => PlayDialogSound("System_Dialogoff", mFps);

    public virtual void _OnRegainFocus() { }

    public void DoShowUI(FunctionParamSet? fps)
    {
        if (eStatus == Ignoring)
            return;

        if (eStatus == Shown)
        {
            _OnRegainFocus();
            return;
        }
        eStatus = Shown;
        _DoShowUI();
        // A screen that fails to fill itself is shown all the same: the stacks must stay right.
        try
        {
            mFps ??= new();
            mFps.MergeFrom(fps);
            _OnShow(mFps);
        }
        catch (Exception e)
        {
            LogMgr.LogException(e);
        }
    }

    /// <summary>Switches the object on, and calls off a hide that is under way.</summary>
    public void _DoShowUI()
    {
        Node.StopRoutines();
        Node.Active = true;
    }

    public void DoHideUI(bool bHideImmdiate)
    {
        if (eStatus is not (Ignoring or Shown) || bHideImmdiate)
        {
            if (eStatus == Shown)
            {
                eStatus = Hiding; // a script that closes its form over this is not told again
                TellHide();
            }
            EndHide();
            return;
        }
        eStatus = Hiding;
        TellHide();
        if (Node.IsLive)
            Run(crHide());
    }

    void TellHide()
    {
        try
        {
            _OnHide();
        }
        catch (Exception e)
        {
            LogMgr.LogException(e);
        }
    }

    protected void EndHide()
    {
        Node.Active = false;
        eStatus = Hidden;
    }

    public void AddTag(string s) => (mFps ??= new()).Set(s, 1);

    public void RemoveTag(string s) => (mFps ??= new()).Set(s, null);

    public bool CheckTag(string s) => mFps?.Get(s) != null;

    /// <summary>Canvases sort themselves; scripts still ask.</summary>
    public void RebuildMainPanel(bool bAllPanels) { }

    void PlayDialogSound(string sound, FunctionParamSet? options)
    {
        if (nModalLayer != 1 || options?.SafeI("NoAudio", 0) is not (null or 0))
            return;

        GameAudioMgr.Instance.InterruptByID("System_Click", true);
        GameAudioMgr.Instance.TriggerSimple(sound);
    }
}
