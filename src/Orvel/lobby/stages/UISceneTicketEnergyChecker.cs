/*
 * Guards the entry to a stage: CheckEnterScene stores the stage and the number of battles, runs
 * the ticket and energy checks, and sends sEventSucc if both hold. The checks read sconf and nMul,
 * so these must be set before either is called alone. A failed ticket check may open a message
 * box, whose answer reaches _CBTipBuyTicket later and works on the stored sconf and ticketst.
 * Buying does not resume the entry; it has to be checked again.
 */
namespace Orvel;

/// <summary>
/// Checks whether the player has the tickets and the energy for a stage. If not, it offers to buy them where that is
/// possible.
/// </summary>
public sealed class UISceneTicketEnergyChecker : TranslatedWidget
{
    public bool bTipEnergy = true;
    public bool bTipTicket = true;

    /// <summary>Whether a purchase brings all tickets back instead of one.</summary>
    public bool bResetAllTicket;
    public string sTipNoTicketFormat = "今日关卡挑战次数已达上限";
    public string sBuyTicketFormat = "挑战次数不足，是否花费{0}异能核晶购买次数?";
    public Node? goEvent;
    public UILuaNode? nodeEvent;
    public string sEventSucc = "";

    [NotData]
    public SceneBaseRow? sconf;

    [NotData]
    public SceneUtils.SceneTicketStatus? ticketst;

    /// <summary>How many battles the player wants to pay for at once.</summary>
    [NotData]
    public int nMul = 1;

    public bool CheckEnterScene(SceneBaseRow conf, int mul)
    {
        sconf = conf;
        nMul = mul;
        // Each flag switches off its whole check, not just the tip. Tickets come first, and a
        // failure there skips the energy check, so only one offer appears at a time.
        if ((bTipTicket && !CheckByTicket()) || (bTipEnergy && !CheckByEnergy()))
            return false;

        NotifySucc();
        return true;
    }

    public bool CheckByTicket()
    {
        if (sconf == null)
            return false;

        var status = SceneUtils.GetSceneTicketStatus(sconf.Idx);
        ticketst = status;
        // The tickets must cover all battles at once: 2 left with nMul 3 is not enough.
        if (status.nRemainTicket >= nMul)
            return true;

        if (status.nCurBuy < status.nMaxBuy)
            UIMessageBox.ShowMessageCS("提示", sBuyTicketFormat.With(status.nCurBuyCost), _CBTipBuyTicket, null);
        else
            UIScriptInterface.ShowHUDMsg(sTipNoTicketFormat);
        return false;
    }

    public bool CheckByEnergy()
    {
        if (sconf == null)
            return false;
        // The cast makes the product 64-bit, so a large nMul cannot overflow it. A cost of 6 with
        // nMul 3 needs 18 energy; a missing package counts as 0 energy.
        if ((UserFunc.ItemPackage?.GetEnergyNum() ?? 0) >= (long)SceneUtils.GetSceneCostEnergy(sconf) * nMul)
            return true;

        if (Lobby.UI is { } lobby)
            lobby.InvokeUIBuyFast("energy");
        else
            Battle.UI?.mLuaUIBattle?.OnEventWithParam(
                "InvokeUIBuyFast",
                ScriptUtils.GetParams1(new FunctionParamSet("type=energy"))
            );
        return false;
    }

    public void NotifySucc() => this.Tell(sEventSucc, goEvent, nodeEvent);

    public void _CBTipBuyTicket(UIMessageBox.Message msg)
    {
        if (msg.result != UIMessageBox.RESULT_OK || sconf == null)
            return;

        // With no stored status the purchase goes by stage, as null == true is false.
        switch (ticketst?.bBuyByCate == true, bResetAllTicket)
        {
            case (true, true):
                SceneUtils.ResetTicketByCate(sconf.Cate);
                break;
            case (true, false):
                SceneUtils.BuyTicket1ByCate(sconf.Cate);
                break;
            case (false, true):
                SceneUtils.ResetTicketByScene(sconf.Idx);
                break;
            case (false, false):
                SceneUtils.BuyTicket1ByScene(sconf.Idx);
                break;
        }
    }

    protected override string[] Formats
    {
        get => [sBuyTicketFormat, sTipNoTicketFormat];
        set => (sBuyTicketFormat, sTipNoTicketFormat) = (value[0], value[1]);
    }
}
