namespace Orvel;

/// <summary>Shows the page of the chosen tab.</summary>
public class UITabPage : Component
{
    public UIToggleGroup? tggTabs;

    /// <summary>One for each tab, in the same order.</summary>
    public Node?[] arPages = [];
    public Node? goEvent;
    public UILuaNode? nodeEvent;
    public string sEvent = "";

    /// <summary>Shows the page of the chosen tab. To be called by the event of <see cref="tggTabs"/>.</summary>
    public void OnTabChange()
    {
        if (tggTabs.IsAlive())
            ShowPage(tggTabs.GetCurIndex(), true);
    }

    public virtual void ShowPage(int index, bool notify)
    {
        if (index < 0 || index >= arPages.Length)
            return;

        Node? old = GetActivePage();
        Node? page = arPages[index];
        if (page == old)
            return;

        foreach (var other in arPages)
            if (other != page && other.IsAlive())
                other.Active = false;
        if (page.IsAlive())
            page.Active = true;
        if (notify)
            NotifyChange(page, old);
    }

    public Node? GetActivePage() => GetActivePageIndex() is >= 0 and var i ? arPages[i] : null;

    public int GetActivePageIndex()
    {
        for (int i = 0; i < arPages.Length; i++)
            if (arPages[i] is { } page && page.IsAlive() && page.Active)
                return i;
        return -1;
    }

    public void NotifyChange(Node? pageNew, Node? pageOld)
    {
        if (string.IsNullOrEmpty(sEvent))
            return;

        if (goEvent.IsAlive())
            goEvent.Send(sEvent, this);
        if (nodeEvent.IsAlive())
            nodeEvent.OnEventWithParam(sEvent, [this, pageNew, pageOld]);
    }
}
