namespace Orvel;

/// <summary>
/// Keeps the red dots up to date. Scripts report which nodes have changed; once a frame their dots are refreshed.
/// </summary>
public sealed class RedNotifyMgr : Singleton<RedNotifyMgr>
{
    /// <summary>Notified of each node that has changed.</summary>
    public interface Listener
    {
        void OnNotifyNodeTrigger(RedNotifyNode node);
    }

    /// <summary>Passes each changed node on to a script.</summary>
    public sealed class LuaListener(object? o1, object? o2) : LuaListener_Base(o1, o2), Listener
    {
        public void OnNotifyNodeTrigger(RedNotifyNode node) =>
            NotifyLua("OnNotifyNodeTrigger", ScriptUtils.GetParams1(node));
    }

    readonly ListenerList<Listener> lstListener = new();
    readonly Dictionary<string, RedNotifyNode> mapItems = [];
    readonly List<UIRedDotNotify> lstUIDot = [];
    List<RedNotifyNode> _lstNodeTriggered = [];

    /// <summary>
    /// The nodes that <see cref="DoUpdate"/> is working through. Nodes that are triggered meanwhile go into
    /// <see cref="_lstNodeTriggered"/>.
    /// </summary>
    List<RedNotifyNode> telling = [];
    public bool bAlreadyInitedNotif;

    public void AddListener(Listener ls) => lstListener.Add(ls);

    public void RemoveListener(Listener ls) => lstListener.Remove(ls);

    public void AddLuaListener(object? o1, object? o2) => lstListener.AddLua(new LuaListener(o1, o2));

    public void RemoveLuaListener(object? o1, object? o2) => lstListener.RemoveLua(o1, o2);

    /// <summary>Has the scripts register their nodes, then calls <see cref="RedNotifyNode.OnStart"/> on each.</summary>
    public void RegNotifyItems()
    {
        try
        {
            ScriptMgr.Instance.ScriptStaticCall("RedNotifyMgrLua.Register", ScriptUtils.GetParams1(this));
            foreach (var node in mapItems.Values.ToArray())
                node.OnStart();
        }
        finally
        {
            bAlreadyInitedNotif = true;
        }
    }

    public void RegisterOne(RedNotifyNode? rn)
    {
        if (rn != null)
            mapItems[rn.key] = rn;
    }

    public RedNotifyNode? FindByName(string name) => mapItems.GetValueOrDefault(name);

    /// <summary>Whether the node with this key is on; false for an unknown key.</summary>
    public bool Check(string sID, string? sParams) => FindByName(sID)?.IsOn(sParams) ?? false;

    /// <summary>
    /// Has the dots of this node check again with the next <see cref="DoUpdate"/>. A missing node is ignored.
    /// </summary>
    public void NotifyNodeTriggered(RedNotifyNode? node)
    {
        if (node != null && !_lstNodeTriggered.Exists(queued => queued.key == node.key))
            _lstNodeTriggered.Add(node);
    }

    public void RegisterUIRedDot(UIRedDotNotify uiRD)
    {
        if (!lstUIDot.Contains(uiRD))
            lstUIDot.Add(uiRD);
    }

    public void UnRegisterUIRedDot(UIRedDotNotify uiRD) => lstUIDot.Remove(uiRD);

    /// <summary>
    /// Called once a frame: notifies the listeners of each triggered node, and refreshes its dots. A node that is
    /// triggered meanwhile waits for the next frame.
    /// </summary>
    public void DoUpdate()
    {
        if (_lstNodeTriggered.Count == 0)
            return;

        (telling, _lstNodeTriggered) = (_lstNodeTriggered, telling);
        foreach (var node in telling)
        {
            lstListener.Tell(node, static (listener, changed) => listener.OnNotifyNodeTrigger(changed));
            NotifyAllUIRedDots(node);
        }
        telling.Clear();
    }

    void NotifyAllUIRedDots(RedNotifyNode node)
    {
        for (int i = lstUIDot.Count - 1; i >= 0; i--)
        {
            // A refresh may switch other dots off, which shortens the list.
            UIRedDotNotify? dot = i < lstUIDot.Count ? lstUIDot[i] : null;
            if (dot.IsAlive() && dot.sNotifyID == node.key)
                dot.Refresh();
        }
    }
}
