/*
 * Runs the resource update behind an overlay that reports its progress. ShowUI makes sure an
 * overlay exists and starts crResUpdate on it; that routine polls ResUpdate.Cur once a frame,
 * reports the outcome, then destroys the overlay's node and clears _instance. Meanwhile OnStep
 * reattaches the overlay whenever it has lost its parent.
 */
namespace Orvel;

/// <summary>Updates the client's files while the game runs, and then shows the result in a message box.</summary>
public sealed class UIAutoUpdate : Component
{
    const string Anchor = "Anchor_Center_Up";

    public static UIAutoUpdate? _instance;

    static UIAutoUpdate() => StaticState.Register(() => _instance = null);

    public UITextLocalize? ltxtCurInfo;

    public static void MakeSureUIExist()
    {
        // Without the anchor node in the scene nothing is loaded, and ShowUI then returns without
        // starting an update.
        if (_instance.IsAlive() || Scenes.Find(Anchor) is not { } anchor)
            return;

        _instance = UIScriptInterface.LoadFromBundle("", "UIAutoUpdate", anchor)?.Get<UIAutoUpdate>();
        if (_instance.IsAlive())
            _instance.Node.Persist();
    }

    public static void ShowUI(FunctionParamSet? fps)
    {
        MakeSureUIExist();
        if (!_instance.IsAlive())
            return;

        LogMgr.Log(LogMgr.LOG_FUNCTION, "UIAutoUpdate._ShowUI");
        _instance.Run(_instance.crResUpdate());
    }

    /// <summary>
    /// Puts the overlay back under a canvas: a scene change leaves it at the top level, where no canvas draws it.
    /// </summary>
    protected override void OnStep()
    {
        if (Node.Parent != null || Scenes.Find(Anchor) is not { } anchor)
            return;

        // Position and scale are reset after the move because they are relative to the new parent;
        // FullScreenProc then works on the rectangle in its final place.
        Node.MoveUnder(anchor, keepWorld: false);
        Node.LocalPosition = Vector3.Zero;
        Node.LocalScale = Vector3.One;
        UIUtils.FullScreenProc(Node.Get<UiRect>());
    }

    public IEnumerator<Wait> crResUpdate()
    {
        ltxtCurInfo.Write("请稍候");
        ResUpdate.InitAndStartUpdate();
        // If no updater is alive after the start, both the progress loop and the message box are
        // skipped and the overlay just closes.
        if (ResUpdate.Cur.IsAlive())
        {
            while (ResUpdate.Cur.IsAlive() && ResUpdate.Cur.IsLive)
            {
                ResUpdate.Cur.GetFileProgress(out _, out string file);
                ltxtCurInfo.Write($"下载{file},{ResUpdate.Cur.progress}%");
                yield return Wait.Frame;
            }
            if (ResUpdate.sResult is { } result && Describe(result) is { } text)
                UIMessageBox.ShowMessage("自动更新", text, null, null, "OPStyle=ok");
        }
        Node.Active = false;
        Engine.Destroy(Node);
        _instance = null;
    }

    /// <summary>
    /// An error text wins over the counts. Without one, 3 downloads of 5 new files give
    /// "获取到3/5个资源…", and a negative count gives null, so that no box appears.
    /// </summary>
    static string? Describe(ResUpdateResult result) =>
        result switch
        {
            { sError: { Length: > 0 } error } => error,
            { nNewFileCount: 0 } => "已经是最新",
            { nNewFileCount: > 0 } =>
                $"获取到{result.nDownloadCount}/{result.nNewFileCount}个资源, 部分资源需要重启游戏才生效",
            _ => null,
        };
}
