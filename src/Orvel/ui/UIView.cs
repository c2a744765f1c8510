namespace Orvel;

/// <summary>
/// The root of a mode's screens. It shows and hides forms on three stacks; only the top form of each is visible.
/// </summary>
public partial class UIView : Component
{
    public static UIView? _CurView;

    /// <summary>The view that was made last.</summary>
    public static UIView? Cur => _CurView.IsAlive() ? _CurView : null;
    public static UIView? CurView => Cur;

    static UIView() => StaticState.Register(() => _CurView = null);

    /// <summary>The parent of normal forms.</summary>
    public Node? trAnchorForm;

    /// <summary>The parent of modal forms and overlays.</summary>
    public Node? trAnchorFormModal;
    public readonly UIFormStack stkForms = new();
    public readonly UIFormStack stkModal1 = new();
    public readonly UIFormStack stkModal2 = new();

    protected override void OnCreated()
    {
        _CurView = this;
        stkForms.nDepthStart = 0;
        stkForms.nMaxFormCount = 3;
        stkModal1.nDepthStart = 500;
        stkModal1.nMaxFormCount = 5;
        stkModal2.nDepthStart = 1200;
        stkModal2.nMaxFormCount = 3;
    }

    protected override void OnRemoved()
    {
        if (_CurView == this)
            _CurView = null;
        stkForms.Clear();
        stkModal1.Clear();
        stkModal2.Clear();
    }

    /// <summary>
    /// Makes an object from a template, below <see cref="trAnchorFormModal"/> if bGUIUp is true, else below
    /// <see cref="trAnchorForm"/>. "dir" is the bundle's name. If it is empty, the bundle is named like the template.
    /// </summary>
    public virtual Node? LoadUIObject(string resname, string dir, bool bGUIUp) =>
        UIFormRes.LoadUIObjectFromBundle(dir, resname, bGUIUp ? trAnchorFormModal : trAnchorForm);

    public virtual bool ShowForm(UIForm? fr, int nModalLayer, FunctionParamSet? fps)
    {
        if (!fr.IsAlive())
            return false;

        var stack = GetFormStackByModal(nModalLayer);
        TakeFromOtherStacks(fr, stack);
        stack.Remove(fr);
        var frOld = stack.GetTopForm();

        if (stack.Count >= stack.nMaxFormCount && stack.GetBottomForm() is { } bottom)
        {
            bottom.DoHideUI(true);
            stack.Remove(bottom);
        }
        HideShown(stack);

        stack.Push(fr);
        fr.nModalLayer = nModalLayer;
        fr.DoShowUI(fps);
        stack.TotalRefreshPanelDepth();
        UIFormEventNotifier.NotifyFormChange(frOld, fr);
        return true;
    }

    public virtual void HideForm(UIForm? fr)
    {
        if (!fr.IsAlive())
            return;

        var stack = GetFormStackByModal(fr.nModalLayer);
        stack.Remove(fr);
        fr.DoHideUI(false);
        ShowAgain(stack);
        UIFormEventNotifier.NotifyFormChange(fr, stack.GetTopForm());
    }

    public virtual void HideAllForms()
    {
        var active = GetActiveForm();
        HideShown(stkModal2);
        stkModal2.Clear();
        HideShown(stkModal1);
        stkModal1.Clear();
        HideShown(stkForms);
        stkForms.Clear();
        if (active != null)
            UIFormEventNotifier.NotifyFormChange(active, null);
    }

    /// <summary>The top of the highest stack that holds a form.</summary>
    public UIForm? GetActiveForm() => stkModal2.GetTopForm() ?? stkModal1.GetTopForm() ?? stkForms.GetTopForm();

    public UIForm? FindFormByName(string name) =>
        stkModal2.FindByName(name) ?? stkModal1.FindByName(name) ?? stkForms.FindByName(name);

    public UIFormStack GetFormStackByModal(int nModalLayer) =>
        nModalLayer switch
        {
            <= 0 => stkForms,
            1 => stkModal1,
            _ => stkModal2,
        };

    /// <summary>
    /// Takes the form out of the stacks of other layers, and shows again the form that it had covered there.
    /// </summary>
    void TakeFromOtherStacks(UIForm fr, UIFormStack stack)
    {
        for (int layer = 0; layer < 3; layer++)
        {
            var other = GetFormStackByModal(layer);
            if (other == stack || !other.Contains(fr))
                continue;

            other.Remove(fr);
            ShowAgain(other);
        }
    }

    /// <summary>
    /// Shows the top form of each stack again if the form that covered it was destroyed without being hidden.
    /// </summary>
    protected void UncoverForms()
    {
        ShowAgain(stkForms);
        ShowAgain(stkModal1);
        ShowAgain(stkModal2);
    }

    /// <summary>Shows the stack's top form again if another one had covered it.</summary>
    static void ShowAgain(UIFormStack stack)
    {
        if (stack.IsBeingHidden || stack.GetTopForm() is not { eStatus: UIForm.Hidden } top)
            return;

        top.mFps ??= new();
        top.mFps.Set("ReShow", true);
        top.DoShowUI(top.mFps);
    }

    static void HideShown(UIFormStack stack)
    {
        bool was = stack.IsBeingHidden;
        stack.IsBeingHidden = true;
        foreach (var form in stack.lstForm.WalkWithNewcomers())
            if (form.IsAlive() && form.eStatus == UIForm.Shown)
                form.DoHideUI(true);
        stack.IsBeingHidden = was;
    }
}
