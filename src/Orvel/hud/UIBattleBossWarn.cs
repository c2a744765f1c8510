namespace Orvel;

/// <summary>The entrance of a boss: his name and his face, while nobody may act.</summary>
public sealed class UIBattleBossWarn : Component
{
    public delegate void CBBossWarnOK(UIBattleBossWarn view);

    /// <summary>Seconds until the view begins to disappear.</summary>
    public float fEffectDuration = 5;

    /// <summary>Seconds that the view takes to disappear.</summary>
    public float fFadeDuration = 2;

    /// <summary>The texture of <see cref="rimBossName"/> is named by this and the id of the boss.</summary>
    public string sBossNamePrefix = "Boss/";

    /// <summary>The texture of <see cref="rimBoss"/> is named by this and the id of the boss.</summary>
    public string sBossPicPrefix = "Boss/name_";
    public RawImage? rimBossName;
    public RawImage? rimBoss;
    public UITextLocalize? ltxtBossDesc;

    [NotData]
    public FunctionParamSet? fps;

    [NotData]
    public CBBossWarnOK? mCallBack;

    /// <summary>Whether the battle was already held when the boss came. It is there for scripts.</summary>
    [NotData]
    public bool bOldHoldLogic;

    /// <summary>The battle that this view holds now.</summary>
    Battle? held;

    /// <summary>The screen whose controls this view has hidden.</summary>
    UIBattle? covered;

    /// <summary>Whether the entrance of a boss has begun and not ended yet.</summary>
    bool isOn;

    // Hiding the view early ends the entrance, too.
    protected override void OnDisabled() => End();

    /// <summary>Shows the entrance. While the interface is hidden, it ends at once.</summary>
    public void ShowContent(FunctionParamSet fps)
    {
        this.fps = fps;
        AssignTexture(fps.SafeI("idx", 0));
        isOn = true;
        StopRoutines();
        if (!IsLive)
        {
            End();
            return;
        }
        covered = UIBattle._instance;
        covered?.HideComponentsForStory();
        Run(crShow());
    }

    /// <summary>Gives the battle its controls back, notifies <see cref="mCallBack"/> and hides the view.</summary>
    void End()
    {
        if (!isOn)
            return;

        isOn = false;
        if (covered.IsAlive())
            covered.ShowComponentsForStory();
        covered = null;
        mCallBack?.Invoke(this);
        if (isOn)
            return; // the callback has shown the next boss

        Node.Active = false;
        LetGo();
    }

    public void AssignTexture(int bossid)
    {
        UIUtils.SetTexture(rimBossName, sBossNamePrefix + bossid);
        UIUtils.SetTexture(rimBoss, sBossPicPrefix + bossid);
        if (NPCRoleConf.Instance.Find(bossid) is { } row)
            ltxtBossDesc.Write(row.title is "" or NpcType.Lobby or NpcType.Boss ? row.name : row.title);
    }

    IEnumerator<Wait> crShow()
    {
        Node.Get<Animator>().PlayState("Show");
        Hold();
        yield return Wait.Seconds(fEffectDuration);
        Node.Get<Animator>().PlayState("Hide");
        yield return Wait.Seconds(fFadeDuration);
        End();
    }

    void Hold()
    {
        LetGo(); // ends the hold for the previous boss
        held = Battle.Cur;
        bOldHoldLogic = held?.mHoldBattleLogic == true;
        held?.HoldLogicFor(this);
    }

    void LetGo()
    {
        held?.EndHolds(this);
        held = null;
    }
}
