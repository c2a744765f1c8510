namespace Orvel;

/// <summary>Runs the steps of the current guide one after another, and remembers what the guide is about.</summary>
public sealed class GuideActionMgr
{
    static GuideActionMgr? s_Instance;

    static GuideActionMgr() => StaticState.Register(() => s_Instance = null);

    public static GuideActionMgr Instance() => s_Instance ??= new();

    readonly Queue<GuideAction> qActions = new();

    public GameQuest? mCurQuest { get; set; }

    /// <summary>
    /// The item that the player is led to get. <see cref="mFavorSceneIdx"/> is the scene that is suggested for it.
    /// </summary>
    public Item? mCurItem { get; set; }
    public int mFavorSceneIdx { get; set; }
    public bool bChangeSceneFlag { get; set; }

    public bool IsGuiding => qActions.Count > 0;

    public bool IsEmpty() => qActions.Count == 0;

    public void AddAction(GuideAction action) => qActions.Enqueue(action);

    public void Clear() => qActions.Clear();

    public void SetChangeSceneFlag(bool flag) => bChangeSceneFlag = flag;

    public void SetFavorSceneIdx(int idx) => About(null, mCurItem, idx);

    void About(GameQuest? quest, Item? item, int scene)
    {
        mCurQuest = quest;
        mCurItem = item;
        mFavorSceneIdx = scene;
    }

    public void ClearOnLogout()
    {
        Clear();
        About(null, null, 0);
    }

    /// <summary>Scripts call it in every frame. Steps that end at once run back to back.</summary>
    public void OnUpdate(float fInterval)
    {
        if (IsEmpty())
            return;

        while (qActions.TryPeek(out var action))
        {
            action.Update(fInterval);
            // The step itself may have changed the queue.
            if (!qActions.TryPeek(out var front) || front != action || !action.IsEnd())
                return;

            qActions.Dequeue();
        }
        _OnActionFinished();
    }

    public void _OnActionFinished()
    {
        mCurQuest = null;
        Clear();
        UIOpGuideBlocker.HideUI();
    }

    /// <summary>
    /// Has the scripts start a guide to the quest, if the player's level is within the quest's range.
    /// </summary>
    public void InvokeQuestGuide(GameQuest? rq, bool IsInvokedFromTR)
    {
        About(rq, null, 0);
        if (rq == null || UserFunc.CurUserLvl < rq.conf.LvlLow || UserFunc.CurUserLvl > rq.conf.LvlUp)
            return;

        ScriptMgr.Instance.ScriptStaticCall("OPGuide.InvokeQuest", ScriptUtils.GetParams2(rq, IsInvokedFromTR));
    }

    public void InvokeGetItemGuide(Item? itm, int nSceneIdx)
    {
        About(null, itm, nSceneIdx);
        if (itm != null && nSceneIdx != 0)
            ScriptMgr.Instance.ScriptStaticCall("OPGuide.InvokeGetItem", ScriptUtils.GetParams2(itm, nSceneIdx));
    }
}
