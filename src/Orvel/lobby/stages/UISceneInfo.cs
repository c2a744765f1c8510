namespace Orvel;

/// <summary>Shows a stage's title, text, cost, rewards, tickets and recommended combat power.</summary>
public sealed partial class UISceneInfo : TranslatedWidget, GameVariableList.Listener
{
    /// <summary>The states of <see cref="csTicketSt"/>.</summary>
    enum Tickets
    {
        Some,
        None,
        All,
    }

    /// <summary>The panel whose <see cref="ShowScene"/> was called last.</summary>
    public static UISceneInfo? lastShown;

    static UISceneInfo() => StaticState.Register(() => lastShown = null);

    public Image? imPveIcon;
    public RawImage? rimPveIcon;
    public Image? imPveTitle;
    public UITextLocalize? ltxtTitle;
    public UITextLocalize? ltxtTitle2;
    public UITextLocalize? ltxtTitleNum;

    /// <summary>Shows the first part of a stage number such as "3-5": the chapter.</summary>
    public UITextLocalize? ltxtTitleNumA;

    /// <summary>Shows the second part of a stage number such as "3-5": the stage.</summary>
    public UITextLocalize? ltxtTitleNumB;
    public string sTitleNumAFormat = "{0}-";
    public string sTitleNumBFormat = "{0}";
    public UITextLocalize? ltxtDesc;
    public UITextLocalize? ltxtLevelLimit;

    /// <summary>Shows while the player's level is too low.</summary>
    public Node? m_LockedObj;
    public UIList? uilstNPC;
    public UIItemButton? btnGold;
    public UIItemButton? btnExp;
    public UIItemButtonList? btnlstAwards;
    public bool bAutoProcItemButtonTag = true;
    public bool bAutoRemoveDuplicateItem = true;
    public UITextLocalize? ltxtPassTimeLimit;
    public string sPassTimeFormat = "{0}/{1}";
    public UITextLocalize? ltxtCombatRecommand;
    public string sCombatRecommandFormat = "{0}";
    public UITextLocalize? ltxtCostEnergy;
    public string sCostEnergyFormat = "{0}";

    /// <summary>1 without tickets, 2 with all of them, 0 in between.</summary>
    public UIChildrenSwitcher? csTicketSt;
    public UIChildrenSwitcher? csCombatWarning;
    public UIChildrenSwitcher? csSceneMode;
    public Node? goEvent;
    public UILuaNode? nodeEvent;
    public string sEventTicketRefresh = "";

    /// <summary>Rows of stars, for scripts to fill.</summary>
    public UIList? uilstStars;

    /// <summary>Rows of conditions, for scripts to fill.</summary>
    public UIList? uilstCondition;
    public int nMaxNPC = 5;

    public SceneUtils.SceneTicketStatus? TicketSt { get; private set; }
    public SceneBaseRow? mSceneConf { get; private set; }

    protected override void OnEnabled() => UserSelf.Cur?.mVar.AddListener(this);

    protected override void OnDisabled() => UserSelf.Cur?.mVar.RemoveListener(this);

    public void ShowScene(SceneBaseRow? conf)
    {
        lastShown = this;
        mSceneConf = conf;
        if (conf == null)
        {
            ShowNullScene();
            return;
        }
        UIUtils.SetAtlasAndSprite(imPveIcon, conf.Icon);
        UIUtils.SetTexture(rimPveIcon, conf.Icon);
        ShowTitles(conf);
        ltxtDesc.Write(conf.Brief.Replace('|', '\n'));
        if (ltxtLevelLimit.IsAlive() && m_LockedObj.IsAlive())
        {
            ltxtLevelLimit.Text = "Lv." + conf.Lvl;
            m_LockedObj.Active = UserSelf.Cur?.UserLvl < conf.Lvl;
        }
        ltxtCostEnergy.Write(sCostEnergyFormat.With(SceneUtils.GetSceneCostEnergy(conf)));
        ShowRewItems();
        ShowPassTime();
        ShowCombat(conf);
        csSceneMode.Switch(int.TryParse(conf.Mode, out int mode) ? mode : 0);
        nodeEvent?.OnEventWithParam("ShowScene", ScriptUtils.GetParams1(this));
    }

    void ShowTitles(SceneBaseRow conf)
    {
        var more = new FunctionParamSet(conf.ExtArg);
        string number = more.GetS("TitleNum");
        string picture = more.GetS("TitlePic");
        ltxtTitle.Write(conf.Name);
        ltxtTitle2.Write(more.GetS("SecondTitle"));
        ltxtTitleNum.Write(number);
        if (number.Split('-') is [var first, var second, ..])
        {
            ltxtTitleNumA.Write(sTitleNumAFormat.With(first));
            ltxtTitleNumB.Write(sTitleNumBFormat.With(second));
        }
        if (picture != "")
            UIUtils.SetAtlasAndSprite(imPveTitle, picture);
    }

    void ShowCombat(SceneBaseRow conf)
    {
        int wanted = SceneUtils.GetSceneRecommCombat(conf);
        ltxtCombatRecommand.Write(sCombatRecommandFormat.With(wanted));
        if (!csCombatWarning.IsAlive() || UserSelf.Cur is not { } user)
            return;

        var lineup = PlayerHeroSkillAssignUtils.QueryRoleSkillAssignBySceneCate(user, conf.Cate, 0);
        var brought = PlayerUtils.CalculateAttrByHeroAssign(lineup, lineup.GetMainRole(0)).attrTotal;
        csCombatWarning.SetState(brought.combat < wanted ? 1 : 0);
    }

    public void ShowNullScene()
    {
        ltxtTitle.Write("");
        ltxtTitle2.Write("");
        ltxtDesc.Write("");
        uilstNPC.Rows(0);
        if (btnlstAwards.IsAlive())
            btnlstAwards.Clear();
        ltxtPassTimeLimit.Write("");
        ltxtLevelLimit.Write("");
        m_LockedObj.Show(false);
        nodeEvent?.OnEventWithParam("ShowScene", ScriptUtils.GetParams1(this));
    }

    /// <summary>Does nothing; scripts may call it.</summary>
    public void ShowNPC() { }

    /// <summary>Does nothing; scripts may call it.</summary>
    public void ShowStars() { }

    /// <summary>
    /// Shows how many more passes will be rewarded today. If their number is not limited, shows how many tickets are
    /// left.
    /// </summary>
    public void ShowPassTime()
    {
        if (mSceneConf is not { } conf)
            return;

        int perDay = SceneUtils.GetSceneMaxRewardTimeByCate(conf.Cate);
        var status = SceneUtils.GetSceneTicketStatus(conf.Idx);
        TicketSt = status;
        if (perDay >= 1)
            ltxtPassTimeLimit.Write(sPassTimeFormat.With(perDay - status.nPassedCount, perDay));
        else if (status.nMaxFreeTicket >= 1)
            ltxtPassTimeLimit.Write(sPassTimeFormat.With(status.nRemainTicket, status.nMaxFreeTicket));
        else
            ltxtPassTimeLimit.Write("");

        var left = status.nRemainTicket < status.nMaxFreeTicket ? Tickets.Some : Tickets.All;
        csTicketSt.Switch((int)(status.nRemainTicket < 1 ? Tickets.None : left));
    }

    /// <summary>Shows rewards and tickets again when a variable has changed that may count tickets or passes.</summary>
    public void OnVariableEvent(GameVariableList.VarUpdateEvent ev)
    {
        if (!InSector(ev.idx, VARIABLE_SEGMENT_LEVEL_TICKET) && !InSector(ev.idx, VARIABLE_SECTOR_LEVEL_TICKET))
            return;

        ShowRewItems();
        ShowPassTime();
        this.Tell(sEventTicketRefresh, goEvent, nodeEvent);
    }

    static bool InSector(int idx, int first) => idx >= first && idx < first + VARIABLE_SECTOR_SIZE;

    protected override string[] Formats
    {
        get => [sCostEnergyFormat, sCombatRecommandFormat, sPassTimeFormat];
        set => (sCostEnergyFormat, sCombatRecommandFormat, sPassTimeFormat) = (value[0], value[1], value[2]);
    }
}
