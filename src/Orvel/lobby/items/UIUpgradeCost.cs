namespace Orvel;

/// <summary>Shows what a step of an upgrade, or a recipe, costs, and whether the player can pay it.</summary>
public sealed class UIUpgradeCost : TranslatedWidget, ItemPackage.Listener
{
    /// <summary>A row for each cost.</summary>
    public UIList? uilstCost;
    public UIChildrenSwitcher? csEnough;

    /// <summary>
    /// If the step depends on a variable of the player, shows the variable's value and the required one.
    /// </summary>
    public UITextLocalize? ltxtVarProg;
    public string sVarProgFormat = "{0}/{1}";
    public Slider? progVarProg;

    /// <summary>Updates the costs when the bag changes.</summary>
    public bool bAutoUpdate;
    public Node? goEvent;
    public UILuaNode? nodeEvent;
    public string sUpdateEvent = "";

    /// <summary>The step that is shown; null while a recipe or the highest level is shown.</summary>
    [NotData]
    public UpgradeBaseRow? mUpConf;

    /// <summary>
    /// The last step of the upgrade while the highest level is shown, else null. The items of this step are shown
    /// without a price.
    /// </summary>
    [NotData]
    public UpgradeBaseRow? mUpConf_MaxRef;

    /// <summary>The recipe that is shown.</summary>
    [NotData]
    public ItemTransformRow? mTransConf;

    public int Count => uilstCost?.ActiveCount ?? 0;

    public UIUpgradeCostItem? At(int i) => uilstCost?.At(i) as UIUpgradeCostItem;

    public int GetUpgradeConfIdx() => mUpConf?.Id ?? 0;

    public int GetTransformConfIdx() => mTransConf?.Id ?? 0;

    protected override void OnEnabled()
    {
        if (bAutoUpdate)
            UserFunc.ItemPackage?.AddListener(this);
    }

    protected override void OnDisabled() => UserFunc.ItemPackage?.RemoveListener(this);

    public void ShowUpgradeConf(UpgradeBaseRow? conf)
    {
        mUpConf = conf;
        mUpConf_MaxRef = null;
        mTransConf = null;
        _ShowUpgradeConf();
    }

    public void ShowMaxUpgradeConf(UpgradeBaseRow? conf)
    {
        mUpConf = null;
        mUpConf_MaxRef = conf;
        mTransConf = null;
        _ShowUpgradeConf_MaxRef();
    }

    public void ShowTransformConf(ItemTransformRow? conf)
    {
        mUpConf = null;
        mUpConf_MaxRef = null;
        mTransConf = conf;
        _ShowTransformConf();
    }

    public bool IsEnough() =>
        mUpConf != null
            ? PlayerItemUtils.CheckUpgradeConfCostEnough(mUpConf)
            : mTransConf == null || PlayerItemUtils.CheckTransformConfCostEnough(mTransConf);

    void _ShowUpgradeConf()
    {
        uilstCost.Rows(0);
        if (mUpConf is not { } conf)
            return;

        var costs = ItemUpgradeConf.Instance.GetUpgradeConfCostList(conf);
        uilstCost.Rows(costs.Count);
        for (int i = 0; i < costs.Count; i++)
            At(i)?.ShowCost(costs[i].idx, costs[i].num);

        int value = conf.VarIdx != 0 ? UserFunc.GetVariableNum(conf.VarIdx, 0) : 0;
        if (conf.VarIdx != 0)
        {
            ltxtVarProg.Write(sVarProgFormat.With(value, conf.VarVal));
            progVarProg.ShowShare(value, conf.VarVal);
        }
        csEnough.Switch(IsEnough() && value >= conf.VarVal ? 1 : 0);
    }

    void _ShowUpgradeConf_MaxRef()
    {
        var costs = ItemUpgradeConf.Instance.GetUpgradeConfCostList(mUpConf_MaxRef);
        uilstCost.Rows(costs.Count);
        for (int i = 0; i < costs.Count; i++)
            At(i)?.ShowMaxCost(costs[i].idx);
        csEnough.Switch(0);
    }

    void _ShowTransformConf()
    {
        var query = PlayerItemUtils.QueryItemTransform(mTransConf);
        uilstCost.Rows(query.Count);
        for (int i = 0; i < query.Count; i++)
            At(i)?.ShowCost(query.At(i)!.idx, query.At(i)!.reqnum);
        csEnough.Switch(IsEnough() ? 1 : 0);
    }

    public void OnPackageEvent(ItemPackage.PackageEvent ev)
    {
        for (int i = 0; i < Count; i++)
        {
            if (At(i)?.nCostIdx != ev.idx)
                continue;

            if (mUpConf != null)
                _ShowUpgradeConf();
            else if (mTransConf != null)
                _ShowTransformConf();
            this.Tell(sUpdateEvent, goEvent, nodeEvent);
            return;
        }
    }

    protected override string[] Formats
    {
        get => [sVarProgFormat];
        set => sVarProgFormat = value[0];
    }
}
