namespace Orvel;

/// <summary>The entrance of a boss: his name and his face, while nobody may act.</summary>
public sealed class UIBattleBossWarn : Component
{
    public delegate void CBBossWarnOK(UIBattleBossWarn view);

    public float fEffectDuration = 5;
    public float fFadeDuration = 2;

    /// <summary>Names of textures, before the number of the boss.</summary>
    public string sBossNamePrefix = "Boss/";
    public string sBossPicPrefix = "Boss/name_";
    public RawImage? rimBossName;
    public RawImage? rimBoss;
    public UITextLocalize? ltxtBossDesc;

    [NotData]
    public FunctionParamSet? fps;

    [NotData]
    public CBBossWarnOK? mCallBack;

    /// <summary>The fight was already held when the boss came.</summary>
    [NotData]
    public bool bOldHoldLogic;

    /// <summary>The fight that this view holds now.</summary>
    Battle? held;

    protected override void OnDisabled() => LetGo();

    public void ShowContent(FunctionParamSet fps)
    {
        UIBattle._instance?.HideComponentsForStory();
        this.fps = fps;
        AssignTexture(fps.SafeI("idx", 0));
        StopRoutines();
        Run(crShow());
    }

    public void AssignTexture(int bossid)
    {
        Show(rimBossName, sBossNamePrefix + bossid);
        Show(rimBoss, sBossPicPrefix + bossid);
        if (NPCRoleConf.Instance.Find(bossid) is { } row)
            ltxtBossDesc.Write(row.title == NpcType.Boss ? row.name : row.title);
    }

    static void Show(RawImage? image, string name)
    {
        if (image.IsAlive())
            image.Active = UIUtils.SetTexture(image, name);
    }

    IEnumerator<Wait> crShow()
    {
        Node.Get<Animator>().PlayState("Show");
        Hold();
        yield return Wait.Seconds(fEffectDuration);
        Node.Get<Animator>().PlayState("Hide");
        yield return Wait.Seconds(fFadeDuration);
        UIBattle._instance?.ShowComponentsForStory();
        mCallBack?.Invoke(this);
        Node.Active = false;
    }

    /// <summary>A second boss who comes meanwhile must not take the hold of the first for the fight's own.</summary>
    void Hold()
    {
        if (held == null && Battle.Cur is { } battle)
        {
            held = battle;
            bOldHoldLogic = battle.mHoldBattleLogic;
        }
        held?.SetHoldLogicForPlayers(true, null);
    }

    /// <summary>Also when the view goes before its time: the fight must not stand still for good.</summary>
    void LetGo()
    {
        if (held == null)
            return;

        if (!bOldHoldLogic && held == Battle.Cur)
            held.SetHoldLogicForPlayers(false, null);
        held = null;
    }
}
