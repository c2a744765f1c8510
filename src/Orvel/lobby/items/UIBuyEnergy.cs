namespace Orvel;

/// <summary>Checks energy and tickets before a stage, and asks the server to enter it.</summary>
public sealed class UIBuyEnergy : Component
{
    public Node? goEvent;
    public UILuaNode? nodeEvent;
    public string sEventBuySucc = "";

    public SceneBaseRow? mSconf { get; set; }
    public SceneUtils.SceneTicketStatus? mSts { get; set; }

    public void ShowTicketStatus(SceneBaseRow? sconf)
    {
        mSconf = sconf;
        if (sconf == null)
            return;

        try
        {
            mSts = SceneUtils.GetSceneTicketStatus(sconf.Idx);
        }
        catch (Exception e)
        {
            LogMgr.LogException(e);
        }
    }

    /// <summary>
    /// If the player has too little energy, has the scripts offer gold for sale. Otherwise, if at least one ticket is
    /// left, has them offer a ticket. Always returns false. To enter the stage, call
    /// <see cref="ConfirmChangeScene"/>.
    /// </summary>
    public bool CheckAndTryEnterScene()
    {
        if (mSconf == null)
            return false;

        if ((UserFunc.ItemPackage?.GetEnergyNum() ?? 0) < SceneUtils.GetSceneCostEnergy(mSconf))
            Lobby.UI?.InvokeUIBuyFast("gold");
        else if (mSts is { nRemainTicket: >= 1 })
        {
            var fps = new FunctionParamSet();
            fps.Set("SceneCate", mSconf.Cate);
            fps.Set("BuyMode", "One");
            // The gap leaves room for the picture of the price.
            fps.Set("Text", "是否花费" + new string(' ', 20) + "购买一次挑战机会");
            Lobby.UI?.mLuaUILobby?.OnEventWithParam("InvokeUIBuyTickets", ScriptUtils.GetParams1(fps));
        }
        return false;
    }

    public void ConfirmChangeScene()
    {
        nodeEvent?.OnEvent("ConfirmChangeScene");
        if (mSconf == null)
            return;

        GameSend.SendEvent(EVENT_ROLE_TEAM_CONFIRM, mSconf.Cate);
        GameSend.ReqChangeScene(mSconf.Idx, null);
    }

    /// <summary>Does nothing; scripts may call it.</summary>
    public void ConfirmBuyTicket(UIMessageBox.Message msg) { }

    /// <summary>Does nothing; scripts may call it.</summary>
    public void _RefreshUI(SceneUtils.SceneTicketStatus? st) { }
}
