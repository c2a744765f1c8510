/*
 * Gives scripts static entry points to the HUD, the wait block, message boxes, forms and the
 * script data attached to nodes. Most methods only forward, and the class keeps no changing state:
 * the current view is read anew at each call and may be null. LoadForm loads a node under one of
 * that view's anchors and returns its UIForm without calling ShowForm; the script passes the form
 * to ShowForm and later to HideForm.
 */
using Vorn.Lua;

namespace Orvel;

/// <summary>What scripts call to open and close forms and to show messages.</summary>
[Script("ScriptInterface.UIScriptInterface")]
public static class UIScriptInterface
{
    static readonly Color red = new(1, 0, 0, 1);

    public static HUDInfo HUDInfo => HUDInfo.Instance;
    public static AtlasCache AtlasCache => AtlasCache.Instance;
    public static Node? AnchorForm => UIView.CurView?.trAnchorForm;
    public static Node? AnchorModal => UIView.CurView?.trAnchorFormModal;

    public static void ShowWaitBlock(string msg, bool auto, float dur, bool showeff) =>
        UIWaitBlock.ShowUI(msg, auto, dur, showeff);

    public static void HideWaitBlock(bool auto) => UIWaitBlock.HideUI(auto);

    public static void InputBlock(float dur) => UIWaitBlock.InputBlock(dur);

    public static void ShowHUDMsg(string msg) => HUDInfo.ShowErrorMsg(msg);

    /// <summary>
    /// Goes through ShowGainMsg with the colour red, whereas ShowHUDMsg is the one that uses
    /// ShowErrorMsg.
    /// </summary>
    public static void ShowHUDMsgError(string msg) => HUDInfo.Instance.ShowGainMsg(msg, red);

    public static void HideHUDMsg() => HUDInfo.Instance.HideMsg();

    public static void ShowHUDBanner(int style, string title, string msg) => HUDInfo.ShowBannerMsg(style, title, msg);

    public static void ShowHUDMiniItem(Item? item, Node? trInvoker) => HUDInfo.Instance.ShowUIMiniItem(item, trInvoker);

    public static void HideHUDMiniItem() => HUDInfo.Instance.HideUIMiniItem();

    /// <summary>
    /// Shows a message box. The answer, which also holds the data as a parameter set, is passed to func: a member of
    /// the script object or, without an object, a global function.
    /// </summary>
    public static void ShowMessageBox(string title, string msg, ScriptObject? sobj, string? func, object? data) =>
        UIMessageBox.ShowMessage(title, msg, sobj, func, data);

    public static Node? LoadFromBundle(string sBundle, string sRes, Node? trParent)
    {
        var go = UIFormRes.LoadUIObjectFromBundle(sBundle, sRes, trParent);
        // Logged here, so LoadForm just passes the null on.
        if (go == null)
            LogMgr.LogError(LogMgr.LOG_FUNCTION, "Form cant be shown:" + sRes);
        return go;
    }

    /// <summary>Loads a form. Level 0 puts it among the normal forms, 1 and more among the modal ones.</summary>
    public static UIForm? LoadForm(string sBundle, string sRes, int nModalLevel)
    {
        // A negative level counts as normal too: -1 and 0 pick AnchorForm, 1 picks AnchorModal.
        if (LoadFromBundle(sBundle, sRes, nModalLevel < 1 ? AnchorForm : AnchorModal) is not { } go)
            return null;

        // Replaces whatever local scale the loaded node came with.
        go.LocalScale = Vector3.One;
        UIUtils.FullScreenProc(go.Get<UiRect>());
        return go.Get<UIForm>();
    }

    /// <summary>
    /// Unlike LoadForm, this has no modal choice, skips FullScreenProc and logs nothing itself when
    /// loading fails.
    /// </summary>
    public static UIForm? LoadFormAdvertise(string sRes)
    {
        if (UIFormRes.LoadAdvertiseForm(sRes, AnchorForm) is not { } go)
            return null;

        go.LocalScale = Vector3.One;
        return go.Get<UIForm>();
    }

    public static void ShowForm(UIForm? form, int nModalLayer, FunctionParamSet? fps)
    {
        // Scripts can keep a form after it was destroyed; such a form, or null, is ignored.
        if (form.IsAlive())
            UIView.CurView?.ShowForm(form, nModalLayer, fps);
    }

    public static void HideForm(UIForm? form)
    {
        if (!form.IsAlive())
            return;

        // Without a current view the form is still hidden, by switching off its node.
        if (UIView.CurView is { } view)
            view.HideForm(form);
        else
            form.Node.Active = false;
    }

    public static void HideAllForms() => UIView.CurView?.HideAllForms();

    public static LuaTable? GetScriptClass(EngineObject? obj) => NodeOf(obj)?.GetScriptClass();

    public static ScriptRun? GetScriptObject(Component? comp) => NodeOf(comp)?.mScrObj;

    /// <summary>
    /// The liveness test must stay the first arm, so that Node is not read from a destroyed
    /// component. Engine objects other than components and nodes give null.
    /// </summary>
    static LuaNode? NodeOf(EngineObject? obj) =>
        obj switch
        {
            _ when !obj.IsAlive() => null,
            Component component => component.Node.Get<LuaNode>(),
            Node node => node.Get<LuaNode>(),
            _ => null,
        };

    public static Camera? GetCameraForLayer(string layer) => UIUtils.GetCameraByLayer(Layers.Number(layer));
}
