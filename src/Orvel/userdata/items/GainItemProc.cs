namespace Orvel;

/// <summary>
/// Has the scripts show most of what the player gains outside of battles. While a form with the tag
/// "DontShowGainAwards" is on top, nothing is shown.
/// </summary>
public sealed class GainItemProc : Singleton<GainItemProc>, ItemListGainNotifier.Listener
{
    const int LeastBulk = 5;

    /// <summary>Kinds that are restored a little at a time. Fewer than <see cref="LeastBulk"/> are not shown.</summary>
    static readonly int[] shownOnlyInBulk = [ITEM_STRENGTH, 200000];
    static readonly int[] neverShown = [ITEM_EXP, 502008, 200007, 200008];

    readonly List<Item> lstItemGainForm = [];

    public void OnGainItemList(ItemListGainEvent gev)
    {
        if (!CanShow())
            return;

        lstItemGainForm.Clear();
        for (int i = 0; i < gev.Count; i++)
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
        if (row.Type is ITEM_CLASS_ABILITY or ITEM_CLASS_INVISIBLE)
            return false;
        if (row.Subclass == (int)ClientDef.ItemSubClass.ITEM_NUM_TICKET || row.ExtArg.Contains("NoUIGain"))
            return false;
        if (shownOnlyInBulk.Contains(gained.idx))
            return gained.num >= LeastBulk;
        return !neverShown.Contains(gained.idx);
    }
}
