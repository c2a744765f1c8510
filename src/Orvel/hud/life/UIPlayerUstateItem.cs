namespace Orvel;

/// <summary>The icon of a ustate or of a trigger.</summary>
public sealed class UIPlayerUstateItem : UIListItem, IPointerClick
{
    const string Atlas = "Battle/";

    public Image? imIcon;

    /// <summary>
    /// Darkens the icon by how much of a ustate's time has passed, or how much of a trigger's cool-down is left.
    /// </summary>
    public Image? imIconProg;
    public UITextLocalize? ltxtStack;

    /// <summary>The node that receives the message <see cref="sClickEvent"/> when the icon is clicked.</summary>
    public Node? goEvent;
    public string sClickEvent = "";

    public int nUstateIdx { get; private set; }
    public int nTriggerIdx { get; private set; }
    public int nTriggerAttrType { get; private set; }

    // The row is refreshed five times a second, and texts are made only when they change.
    int lastStack = -1;
    string? lastIcon;
    string? reference;

    public void ShowUstate(Ustate? us)
    {
        nUstateIdx = us?.idx ?? 0;
        nTriggerIdx = 0;
        nTriggerAttrType = 0;
        string? icon = Show(us?.mConfig?.DisplayConf.sIcon);
        if (us?.mConfig == null)
            return;

        if (us.mStartParam.fDuration > 0)
            ShowProgress(icon, HudParts.Part(us.TimeEllapsed, us.mStartParam.fDuration));
        ShowStack(us.Overlap);
    }

    public void ShowTrigger(PlayerTriggerNode? tn)
    {
        nUstateIdx = 0;
        nTriggerIdx = tn?.conf?.idx ?? 0;
        nTriggerAttrType = tn?.conf?.attrtype ?? 0;
        string? icon = Show(tn?.conf != null ? tn.baseconf?.icon : null);
        if (tn?.conf == null)
            return;

        ShowProgress(icon, tn.last_cd_max > 0.0001f ? HudParts.Part(tn.cd_remain, tn.last_cd_max) : 0);
        ShowStack(0);
    }

    /// <summary>Shows the icon, and returns its name with the atlas; null for none.</summary>
    string? Show(string? icon)
    {
        if (icon != lastIcon)
        {
            lastIcon = icon;
            reference = string.IsNullOrEmpty(icon) ? null : Atlas + icon;
        }
        UIUtils.SetSpriteOrNone(imIcon, reference);
        if (reference == null)
            UIUtils.SetSpriteOrNone(imIconProg, null);
        return reference;
    }

    void ShowProgress(string? icon, float share)
    {
        if (!imIconProg.IsAlive())
            return;

        UIUtils.SetSpriteOrNone(imIconProg, icon);
        imIconProg.Amount = share;
    }

    void ShowStack(int stack)
    {
        if (stack == lastStack)
            return;

        lastStack = stack;
        ltxtStack.Write(stack > 1 ? stack.ToString() : "");
    }

    public void OnPointerClick(PointerEvent eventData)
    {
        if (goEvent.IsAlive() && !string.IsNullOrEmpty(sClickEvent))
            goEvent.Send(sClickEvent, this);
    }
}
