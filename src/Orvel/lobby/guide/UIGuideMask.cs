namespace Orvel;

/// <summary>Covers the screen except for an opening. A click on the covered part plays the hint again.</summary>
public sealed class UIGuideMask : Component
{
    public Animator? antTip;

    /// <summary>The pictures round the opening of the mask.</summary>
    public Node? trPics;

    /// <summary>The areas to click, in and round the opening.</summary>
    public Node? trBtns;
    public Node? goEvent;
    public UILuaNode? nodeEvent;
    public string sEventFunc = "";

    [NotData]
    public bool bClicked;

    protected override void OnEnabled() => antTip.PlayState("Idle");

    // The size is ignored: the opening has a size of its own.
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
