/*
 * Shows how many of one particular item the player's bag holds. It listens to the bag only while
 * enabled, and the Refresh in OnEnabled catches up on changes missed in between.
 */
namespace Orvel;

/// <summary>How many rewards the player may take without an advertisement.</summary>
public sealed class UIFreeADTimes : TranslatedWidget, ItemPackage.Listener
{
    public static int nFreeADItemIdx = 200049;

    public UITextLocalize? txtFreeTimes;
    public string sFormat = "免广告获取:{0}";

    protected override void OnEnabled()
    {
        UserFunc.ItemPackage?.AddListener(this);
        Refresh();
    }

    protected override void OnDisabled() => UserFunc.ItemPackage?.RemoveListener(this);

    public void OnPackageEvent(ItemPackage.PackageEvent ev)
    {
        if (ev.idx == nFreeADItemIdx)
            Refresh();
    }

    public void Refresh()
    {
        if (UserFunc.ItemPackage is not { } bag)
            return;

        long count = bag.GetItemNum(nFreeADItemIdx);
        // A bar in the format marks a line break. The result is stored back, so later refreshes
        // find no bar until Formats sets a new text.
        sFormat = sFormat.Replace('|', '\n');
        txtFreeTimes.Write(sFormat.With(count));
        // The switcher on the same node goes to 1 while at least one item is left.
        Node.Get<UIChildrenSwitcher>().Switch(count > 0 ? 1 : 0);
    }

    protected override string[] Formats
    {
        get => [sFormat];
        set => sFormat = value[0];
    }
}
