namespace Orvel;

/// <summary>The script objects that run beside a mode's own logic.</summary>
public sealed class SceneLogicRun
{
    /// <summary>Matches every argument of an event.</summary>
    public const int AnyParam = int.MaxValue;

    public sealed class SceneLogicEventTrigger
    {
        public int ev;
        public int param;
        public string call = "";
    }

    public sealed class SceneLogicRunNode : ScriptRun
    {
        public readonly List<SceneLogicEventTrigger> lstTrigger = [];
        public bool bDestroy;

        /// <summary>
        /// Calls this member at each event with that number, unless an earlier subscription of the object matches the
        /// event, too.
        /// </summary>
        public void ListenSceneEvent(int ev, string call) => ListenSceneEventParam(ev, AnyParam, call);

        public void ListenSceneEventParam(int ev, int param, string call) =>
            lstTrigger.Add(
                new()
                {
                    ev = ev,
                    param = param,
                    call = call,
                }
            );

        public SceneLogicEventTrigger? FindTrigger(int ev, int param)
        {
            for (int i = 0; i < lstTrigger.Count; i++)
                if (lstTrigger[i].ev == ev && (lstTrigger[i].param == AnyParam || lstTrigger[i].param == param))
                    return lstTrigger[i];
            return null;
        }

        /// <summary>
        /// Has <see cref="SceneLogicRun.DoUpdate"/> end this object, after the delayed calls that are due then.
        /// </summary>
        public void SetRelease() => bDestroy = true;
    }

    /// <summary>The running objects, in the order in which they were started.</summary>
    readonly List<SceneLogicRunNode> lstRun = [];

    public GameMode? mMode { get; private set; }

    public void Init(GameMode mode)
    {
        mMode = mode;
        ReleaseAll();
    }

    public void ReleaseAll()
    {
        foreach (var node in lstRun.WalkWithNewcomers())
            End(node);
    }

    /// <summary>
    /// Runs the delayed calls, then ends the objects for which <see cref="SceneLogicRunNode.SetRelease"/> was called.
    /// </summary>
    public void DoUpdate(float t)
    {
        foreach (var node in lstRun.WalkWithNewcomers())
            node.Update(t);
        foreach (var node in lstRun.WalkWithNewcomers())
            if (node.bDestroy)
                End(node);
    }

    /// <summary>Null when the class makes no instance.</summary>
    public SceneLogicRunNode? StartLogic(string sClass, FunctionParamSet? fps)
    {
        var node = new SceneLogicRunNode();
        if (node.ContructAsBattleLogic(sClass, fps))
        {
            lstRun.Add(node);
            return node;
        }
        node.Release();
        return null;
    }

    /// <summary>Ends every object of that class at once, the latest first.</summary>
    public void StopLogic(string sClass)
    {
        foreach (var node in lstRun.WalkBack())
            if (node.sClassName == sClass)
                End(node);
    }

    /// <summary>The first object of that class that was started, or null.</summary>
    public SceneLogicRunNode? GetLogic(string sClass)
    {
        foreach (var node in lstRun)
            if (node.sClassName == sClass)
                return node;
        return null;
    }

    /// <summary>Calls the member on every object of that class.</summary>
    public void LogicEvent(string sClass, string sMember, FunctionParamSet? fps)
    {
        foreach (var node in lstRun.WalkWithNewcomers())
            if (node.sClassName == sClass)
                node.CallMember(sMember, ScriptUtils.GetParams1(fps));
    }

    /// <summary>Calls each object at most once, through the first of its subscriptions that matches.</summary>
    public void OnSceneEventTriggered(int ev, int arg)
    {
        foreach (var node in lstRun.WalkWithNewcomers())
            if (node.FindTrigger(ev, arg) is { } trigger)
                node.CallMember(trigger.call, ScriptUtils.GetParams2(ev, arg));
    }

    /// <summary>
    /// Removes the object from the list first, so that "OnDestroy" is called only once, whatever it does.
    /// </summary>
    void End(SceneLogicRunNode node)
    {
        lstRun.Remove(node);
        node.CallMember("OnDestroy", ScriptUtils.GetParams0());
        node.Release();
    }
}
