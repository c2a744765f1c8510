namespace Orvel;

/// <summary>Shows what the player has gained, except what is told in other ways or too small to mention.</summary>
public sealed class GainItemProc : Singleton<GainItemProc>, ItemListGainNotifier.Listener
{
    readonly List<Item> lstItemGainForm = [];

    public void OnGainItemList(ItemListGainEvent gev)
    {
        if (!CanShow())
            return;

        lstItemGainForm.Clear();
        for (var i = 0; i < gev.Count; i++)
            if (IsWorthShowing(gev.At(i)))
                lstItemGainForm.Add(gev.At(i));
        if (lstItemGainForm.Count > 0 && gev.evt != EVENT_ITEM_UNLOCK)
            ScriptMgr.Instance.ScriptStaticCall(
                "UIGainAwardsLua.ShowItems",
                ScriptUtils.GetParams2(lstItemGainForm, gev.evt)
            );
        lstItemGainForm.Clear();
    }

    static bool CanShow() =>
        UIView.CurView is { } view
        && view is not UILogin and not UIBattle
        && view.Node.IsLive
        && view.GetActiveForm()?.CheckTag("DontShowGainAwards") != true;

    static bool IsWorthShowing(Item gained)
    {
        if (ItemBaseConf.Instance.Find(gained.idx) is not { } row || gained.num <= 0)
            return false;
        if (
            row.Type is ITEM_CLASS_ABILITY or ITEM_CLASS_INVISIBLE
            || row.Subclass == (int)ClientDef.ItemSubClass.ITEM_NUM_TICKET
            || row.ExtArg.Contains("NoUIGain")
        )
            return false;
        return gained.idx switch
        {
            ITEM_STRENGTH or 200000 => gained.num >= 5,
            ITEM_EXP or 502008 or 200007 or 200008 => false,
            _ => true,
        };
    }
}
