/*
 * Gives scripts static entry points to the interface and passes nearly all of the work on to
 * HUDInfo, UIWaitBlock, UIMessageBox and the current UIView. A form takes two steps: LoadForm or
 * LoadFormAdvertise creates it under an anchor of the view, then ShowForm hands it to the view.
 * HideForm reverses the second step.
 */
using Vorn.Lua;

namespace Orvel;

/// <summary>The interface as scripts reach it. Without a current view most of it does nothing.</summary>
[Script("ScriptInterface.UIScriptInterface")]
public static class UIScriptInterface
{
    public static HUDInfo HUDInfo => HUDInfo.Instance;
    public static AtlasCache AtlasCache => AtlasCache.Instance;
    /// <summary>
    /// Read anew at each call, because the current view may change; null without one.
    /// </summary>
    public static Node? AnchorForm => UIView.Cur?.trAnchorForm;
    public static Node? AnchorModal => UIView.Cur?.trAnchorFormModal;

    public static void ShowWaitBlock(string msg, bool auto, float dur, bool showeff) => UIWaitBlock.ShowUI(msg, auto, dur, showeff);
    public static void HideWaitBlock(bool auto) => UIWaitBlock.HideUI(auto);
    public static void InputBlock(float dur) => UIWaitBlock.InputBlock(dur);

    public static void ShowHUDMsg(string msg) => HUDInfo.ShowErrorMsg(msg);
    public static void ShowHUDMsgError(string msg) => HUDInfo.ShowGainMsg(msg, new(1, 0, 0));
    public static void HideHUDMsg() => HUDInfo.HideMsg();
    public static void ShowHUDBanner(int style, string title, string msg) => HUDInfo.ShowBannerMsg(style, title, msg);
    public static void ShowHUDMiniItem(Item? item, Node? invoker) => HUDInfo.ShowUIMiniItem(item, invoker);
    public static void HideHUDMiniItem() => HUDInfo.HideUIMiniItem();

    public static void ShowMessageBox(string title, string msg, ScriptObject? sobj, string? func, object? oFps) => UIMessageBox.ShowMessage(title, msg, sobj, func, oFps);

    /// <summary>
    /// A failed load is logged here and returns null, so callers need only test the result.
    /// </summary>
    public static Node? LoadFromBundle(string? sBundle, string sRes, Node? trParent)
    {
        var made = UIFormRes.LoadUIObjectFromBundle(sBundle, sRes, trParent);
        if (made == null) LogMgr.LogError(LogMgr.LOG_FUNCTION, "Form cant be shown:" + sRes);
        return made;
    }

    /// <summary>From level 1 on the form stands among the modal ones.</summary>
    public static UIForm? LoadForm(string? sBundle, string sRes, int nModal)
    {
        // The layer chooses just the parent here; ShowForm is given its own nModalLayer, so pass
        // matching values to both.
        if (LoadFromBundle(sBundle, sRes, nModal >= 1 ? AnchorModal : AnchorForm) is not { } made) return null;
        made.LocalScale = Vector3.One;
        UIUtils.FullScreenProc(made.Get<UiRect>());
        return made.Get<UIForm>();
    }

    public static UIForm? LoadFormAdvertise(string sRes)
    {
        if (UIFormRes.LoadAdvertiseForm(sRes, AnchorForm) is not { } made) return null;
        made.LocalScale = Vector3.One;
        return made.Get<UIForm>();
    }

    public static void ShowForm(UIForm? form, int nModalLayer, FunctionParamSet? fps)
    {
        // A form that is no longer alive is ignored, as scripts may hold on to one after its node
        // is gone.
        if (form.IsAlive()) UIView.Cur?.ShowForm(form, nModalLayer, fps);
    }

    public static void HideForm(UIForm? form)
    {
        if (!form.IsAlive()) return;
        // Without a view there is nobody to do the hiding, so the form's node is switched off
        // directly.
        if (UIView.Cur is { } view) view.HideForm(form);
        else form.Node.Active = false;
    }

    public static void HideAllForms() => UIView.Cur?.HideAllForms();

    /// <summary>
    /// Accepts a node or any component on it, and gives null when the object is not alive or its
    /// node has no LuaNode.
    /// </summary>
    public static LuaTable? GetScriptClass(EngineObject? obj) => NodeOf(obj)?.Get<LuaNode>()?.GetScriptClass();
    public static ScriptRun? GetScriptObject(Component? comp) => NodeOf(comp)?.Get<LuaNode>()?.mScrObj;
    public static Camera? GetCameraForLayer(string sLayer) => UIUtils.GetCameraByLayer(Layers.Number(sLayer));

    /// <summary>
    /// A node stands for itself and a component for the node it sits on; other engine objects give
    /// null.
    /// </summary>
    static Node? NodeOf(EngineObject? obj) => obj.IsAlive() ? obj as Node ?? (obj as Component)?.Node : null;
}
