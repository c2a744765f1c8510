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

        /// <summary>Calls the member at each such event.</summary>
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

        /// <summary>Ends the object in the next step.</summary>
        public void SetRelease() => bDestroy = true;
    }

    readonly List<SceneLogicRunNode> lstRun = [];
    public GameMode? mMode { get; private set; }

    public void Init(GameMode mode)
    {
        mMode = mode;
        ReleaseAll();
    }

    public void ReleaseAll()
    {
        while (lstRun.Count > 0)
            EndAt(0);
    }

    /// <summary>Runs the delayed calls, then ends the objects that asked for it.</summary>
    public void DoUpdate(float t)
    {
        for (int i = 0; i < lstRun.Count; i++)
            lstRun[i].Update(t);
        for (int i = 0; i < lstRun.Count; )
        {
            if (lstRun[i].bDestroy)
                EndAt(i);
            else
                i++;
        }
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
        for (int i = lstRun.Count - 1; i >= 0; i--)
            if (i < lstRun.Count && lstRun[i].sClassName == sClass)
                EndAt(i);
    }

    public SceneLogicRunNode? GetLogic(string sClass)
    {
        for (int i = 0; i < lstRun.Count; i++)
            if (lstRun[i].sClassName == sClass)
                return lstRun[i];
        return null;
    }

    public void LogicEvent(string sClass, string sMember, FunctionParamSet? fps)
    {
        for (int i = 0; i < lstRun.Count; i++)
            if (lstRun[i].sClassName == sClass)
                lstRun[i].CallMember(sMember, ScriptUtils.GetParams1(fps));
    }

    /// <summary>Each object gets one call, from the first of its subscriptions that matches.</summary>
    public void OnSceneEventTriggered(int ev, int arg)
    {
        for (int i = 0; i < lstRun.Count; i++)
            if (lstRun[i].FindTrigger(ev, arg) is { } trigger)
                lstRun[i].CallMember(trigger.call, ScriptUtils.GetParams2(ev, arg));
    }

    /// <summary>Out of the list first: whatever "OnDestroy" does, it comes once.</summary>
    void EndAt(int i)
    {
        var node = lstRun[i];
        lstRun.RemoveAt(i);
        node.CallMember("OnDestroy", ScriptUtils.GetParams0());
        node.Release();
    }
}
