/*
 * Shows one item and carries out its purchase: Ask opens a message box, Answered receives the
 * choice, and on OK Deliver waits 2.5 seconds, hides the wait block and reports the item. Show
 * must run before Ask, which reads the item back from data.
 */
using Vorn;

namespace Orvel.Showcase;

/// <summary>One thing for sale.</summary>
sealed class ShopRow : UIListItem
{
    public Label? Name;
    public Label? What;
    public Label? Price;

    public void Show((string Name, string What, int Price) thing)
    {
        data = thing;
        Name!.Text = thing.Name;
        What!.Text = thing.What;
        Price!.Text = UIUtils.FormatNumWithKMB(thing.Price);
    }

    public void Ask()
    {
        // Tuple element names do not matter to the cast, so it fits the named tuple that Show
        // stored.
        var (name, _, price) = ((string, string, int))data!;
        UIMessageBox.ShowMessageCS(
            "瓦市",
            $"用 {UIUtils.AddTextColor($"{price}", Palette.Flame)} 铜钱买下{name}？|出了门不退。",
            Answered,
            "Yes=买下;No=再想想"
        );
    }

    void Answered(UIMessageBox.Message message)
    {
        if (message.result != UIMessageBox.RESULT_OK)
            return;

        UIWaitBlock.ShowUI("购买中...", true, 5, true);
        Run(Deliver());
    }

    IEnumerator<Wait> Deliver()
    {
        yield return Wait.Seconds(2.5f);
        UIWaitBlock.HideUI(true);
        HUDInfo.ShowErrorMsg($"{Name!.Text}已放进背包", Palette.Flame);
    }
}
