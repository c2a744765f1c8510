namespace Orvel;

/// <summary>Tells the player about a stage: what it is, what it costs and how strong one should be.</summary>
public sealed partial class UISceneInfo : TranslatedWidget, GameVariableList.Listener
{
    /// <summary>The last panel that showed a stage.</summary>
    public static UISceneInfo? lastShown;

    static UISceneInfo() => StaticState.Register(() => lastShown = null);

    public Image? imPveIcon;
    public RawImage? rimPveIcon;
    public Image? imPveTitle;
    public UITextLocalize? ltxtTitle;
    public UITextLocalize? ltxtTitle2;
    public UITextLocalize? ltxtTitleNum;

    /// <summary>The parts of a number such as "3-5".</summary>
    public UITextLocalize? ltxtTitleNumA;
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
    public UIChildrenSwitcher? csTicketSt;
    public UIChildrenSwitcher? csCombatWarning;
    public UIChildrenSwitcher? csSceneMode;
    public Node? goEvent;
    public UILuaNode? nodeEvent;
    public string sEventTicketRefresh = "";

    /// <summary>Filled by scripts.</summary>
    public UIList? uilstStars;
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
        string number = more.GetS("TitleNum"),
            picture = more.GetS("TitlePic");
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
        csCombatWarning.SetState(
            PlayerUtils.CalculateAttrByHeroAssign(lineup, lineup.GetMainRole(0)).attrTotal.combat < wanted ? 1 : 0
        );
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

    public void ShowNPC() { }

    public void ShowStars() { }

    /// <summary>Passes that still bring rewards, or tickets.</summary>
    public void ShowPassTime()
    {
        if (mSceneConf is not { } conf)
            return;

        int perDay = SceneUtils.GetSceneMaxRewardTimeByCate(conf.Cate);
        var status = TicketSt = SceneUtils.GetSceneTicketStatus(conf.Idx);
        ltxtPassTimeLimit.Write(
            perDay >= 1 ? sPassTimeFormat.With(perDay - status.nPassedCount, perDay)
            : status.nMaxFreeTicket < 1 ? ""
            : sPassTimeFormat.With(status.nRemainTicket, status.nMaxFreeTicket)
        );
        csTicketSt.Switch(
            status.nRemainTicket < 1 ? 1
            : status.nRemainTicket < status.nMaxFreeTicket ? 0
            : 2
        );
    }

    /// <summary>Tickets, purchases and passes are counted in these variables.</summary>
    public void OnVariableEvent(GameVariableList.VarUpdateEvent ev)
    {
        if (ev.idx is not (>= 1600004000 and < 1601004000 or >= 1612000000 and <= 1612999999))
            return;

        ShowRewItems();
        ShowPassTime();
        this.Tell(sEventTicketRefresh, goEvent, nodeEvent);
    }

    protected override string[] Formats
    {
        get => [sCostEnergyFormat, sCombatRecommandFormat, sPassTimeFormat];
        set => (sCostEnergyFormat, sCombatRecommandFormat, sPassTimeFormat) = (value[0], value[1], value[2]);
    }
}
