namespace Orvel;

/// <summary>The base of every screen that a view shows.</summary>
public partial class UIForm : Component
{
    public const int NeverShown = 0;
    public const int Ignoring = 1;
    public const int Shown = 2;
    public const int Hiding = 3;
    public const int Hidden = 4;

    /// <summary>
    /// One of the constants from <see cref="NeverShown"/> to <see cref="Hidden"/>. Showing and hiding the form set it.
    /// </summary>
    public int eStatus { get; set; }

    /// <summary>
    /// The layer on which the form was shown last. Only <see cref="UIView.ShowForm"/> writes it, and
    /// <see cref="UIView.HideForm"/> finds the form's stack by it.
    /// </summary>
    [NotData]
    public int nModalLayer;

    /// <summary>
    /// The form's tags, and the merged parameters of all calls that have shown it. If the form is already shown, the
    /// parameters of a call are ignored.
    /// </summary>
    public FunctionParamSet? mFps = new();
    public string sInfo = "";

    [NotData]
    public int nPanelDepthRange;

    protected override void OnCreated() => _OnAwake();

    /// <summary>A gradual hide ends early when a node above is hidden; else the form would come back with it.</summary>
    protected override void OnDisabled()
    {
        if (eStatus == Hiding)
            Node.Active = false;
    }

    protected override void OnRemoved()
    {
        if (eStatus is Ignoring or Shown)
            _OnHide();
    }

    public virtual void _OnAwake() { }

    /// <summary>
    /// The routine of a gradual hide. An override may wait, and has to end with <see cref="EndHide"/>.
    /// </summary>
    public virtual IEnumerator<Wait> crHide()
    {
        EndHide();
        yield break;
    }

    /// <summary>A form on the first modal layer plays a sound when it is shown, unless "NoAudio" is set.</summary>
    public virtual void _OnShow(FunctionParamSet? fps) => PlayDialogSound("System_Dialog", fps);

    public virtual void _OnHide() => PlayDialogSound("System_Dialogoff", mFps);

    public virtual void _OnRegainFocus() { }

    /// <summary>
    /// Called by <see cref="UIView"/>, which also keeps the stacks. To show a form, call <see cref="UIView.ShowForm"/>.
    /// </summary>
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

    /// <summary>Activates the form's node and stops its routines, such as a gradual hide.</summary>
    public void _DoShowUI()
    {
        Node.StopRoutines();
        Node.Active = true;
    }

    /// <summary>
    /// Called by <see cref="UIView"/>, which also keeps the stacks. To hide a form, call <see cref="UIView.HideForm"/>.
    /// </summary>
    public void DoHideUI(bool bHideImmdiate)
    {
        if (eStatus is not (Ignoring or Shown) || bHideImmdiate)
        {
            if (eStatus == Shown)
            {
                eStatus = Hiding; // a script that closes its form in response is not notified again
                TellHide();
            }
            EndHide();
            return;
        }
        eStatus = Hiding;
        TellHide();
        if (Node.IsLive)
            Run(crHide());
        else
            Node.Active = false;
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

    /// <summary>Does nothing. It exists for scripts.</summary>
    public void RebuildMainPanel(bool bAllPanels) { }

    void PlayDialogSound(string sound, FunctionParamSet? options)
    {
        if (nModalLayer != 1 || options?.SafeI("NoAudio", 0) is not (null or 0))
            return;

        GameAudioMgr.Instance.InterruptByID("System_Click", true);
        GameAudioMgr.Instance.TriggerSimple(sound);
    }
}
