namespace Orvel;

/// <summary>Covers the screen except for one open place. A click on the covered part plays the hint again.</summary>
public sealed class UIGuideMask : Component
{
    public Animator? antTip;

    /// <summary>The pictures round the mask's open place.</summary>
    public Node? trPics;

    /// <summary>The areas to click, in and round the open place.</summary>
    public Node? trBtns;
    public Node? goEvent;
    public UILuaNode? nodeEvent;
    public string sEventFunc = "";

    [NotData]
    public bool bClicked;

    protected override void OnEnabled() => antTip.PlayState("Idle");

    // The size is ignored: the mask's open place has a size of its own.
    public void SetRect(Vector3 vCenter, Vector3 vExt)
    {
        if (trPics.IsAlive())
            trPics.LocalPosition = vCenter;
        if (trBtns.IsAlive())
            trBtns.LocalPosition = vCenter;
    }

    public void SetRectGlobal(Vector3 vCenter, Vector3 vExt)
    {
        if (trPics.IsAlive())
            trPics.Position = vCenter;
        if (trBtns.IsAlive())
            trBtns.Position = vCenter;
    }

    public bool SetToWidget(Node? tr)
    {
        if (!tr.IsAlive())
            return false;

        SetRectGlobal(tr.Position, Vector3.Zero);
        return true;
    }

    public void OnClickCenter()
    {
        bClicked = true;
        this.Tell(sEventFunc, goEvent, nodeEvent);
    }

    public void OnClickSides() => antTip.PlayState("Show");
}
