/*
 * Places a touch button for each configured zone of a hero class and forwards the clicks.
 * RefreshRoleTouchBtns hands each button its zone and its owner; the button's click comes back
 * through OnClick, which passes the button along as the event's argument.
 */
namespace Orvel;

/// <summary>Lays invisible zones over the hero of the lobby, and sends an event when one is touched.</summary>
public sealed class UILobbyRoleTouchEffect : Component
{
    public UIList? lstBtn;
    public UILuaNode? nodeEvent;
    public Node? goEvent;
    public string sEvent = "";

    [NotData]
    public int nCls;

    public void RefreshRoleTouchBtns(int cls)
    {
        nCls = cls;
        var zones = UILobbyRoleTouchEffectConf.Instance.FindByCls(cls);
        lstBtn.Rows(zones.Count);
        for (int i = 0; i < lstBtn?.ActiveCount; i++)
        {
            if (lstBtn.At(i)!.Node.Get<UILobbyRoleTouchEffectBtn>() is not { } button)
                continue;

            button.mOwner = this;
            button.SetPos(zones[i]);
        }
    }

    public void OnClick(UILobbyRoleTouchEffectBtn? btn)
    {
        if (!btn.IsAlive() || sEvent == "")
            return;

        // The two targets are independent: if both are set, both get the event.
        nodeEvent?.OnEventWithParam(sEvent, ScriptUtils.GetParams1(btn));
        goEvent?.Send(sEvent, btn);
    }
}
