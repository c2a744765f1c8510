namespace Orvel;

/// <summary>The red dot on a button behind which something waits.</summary>
public sealed class UIRedDotNotify : Component
{
    /// <summary>The key of its node in the <see cref="RedNotifyMgr"/>.</summary>
    public string sNotifyID = "";

    /// <summary>Passed to the node of the <see cref="RedNotifyMgr"/> at each check.</summary>
    public string sParams = "";
    public UIChildrenSwitcher? csState;

    [NotData]
    public Graphic? picDot;

    protected override void OnCreated() => picDot = Node.Get<Graphic>();

    protected override void OnEnabled()
    {
        Refresh();
        RedNotifyMgr.Instance.RegisterUIRedDot(this);
    }

    protected override void OnDisabled() => RedNotifyMgr.Instance.UnRegisterUIRedDot(this);

    public void Refresh()
    {
        if (!Node.IsLive || sNotifyID == "")
            return;

        bool isOn = RedNotifyMgr.Instance.Check(sNotifyID, sParams);
        if (picDot.IsAlive())
            picDot.Active = isOn;
        csState.Switch(isOn ? 1 : 0);
    }
}
