namespace Orvel;

/// <summary>A stage on the map of its chapter.</summary>
public class UIPVEBtn : TranslatedListItem, IPointerClick
{
    public const int PVE_STATE_PASSED = 0;
    public const int PVE_STATE_CUR = 1;
    public const int PVE_STATE_NEXT = 2;
    public const int PVE_STATE_NOTOPEN = 3;

    [NotData]
    public SceneBaseRow? mPveConf;

    /// <summary>Its state is the number in the stage's column "boss"; 0 if there is none.</summary>
    public UIChildrenSwitcher? csType;

    /// <summary>Its states are the PVE_STATE values.</summary>
    public UIChildrenSwitcher? csState;
    public RawImage? rimNPC1;
    public RawImage? rimNPC2;
    public UITextLocalize? ltxtUnlockLevel;
    public string sUnlockLevel = "Lv{0}";

    /// <summary>1 while the player's level is too low.</summary>
    public UIChildrenSwitcher? csUnlock;

    /// <summary>The path to the next stage.</summary>
    public Node? trPath;

    /// <summary>Whether only stages that can be played take clicks.</summary>
    public bool bAutoDisableCollider;
    public Animator? antCur;
    public UISceneInfo? mSceneInfo;

    /// <summary>The script that is notified of what the button shows.</summary>
    public UILuaNode? nodeBtn;
    public Node? goEvent;
    public UILuaNode? nodeEvent;
    public string sEvent = "";

    /// <summary>Further buttons that show the same stage.</summary>
    public UIPVEBtn?[] arSubBtn = [];

    /// <summary>A flag for scripts.</summary>
    public bool bLimitedByHistory;

    [NotData]
    public int nStar;
    public bool bIsEnable = true;

    public virtual void ShowScene(SceneBaseRow? conf)
    {
        nStar = 0;
        mPveConf = conf;
        Node.Active = conf != null;
        if (conf == null)
            return;

        csType.Switch(int.TryParse(conf.Boss, out int type) ? type : 0);
        ShowNPCIcon();
        bool isTooHard = UserSelf.Cur?.UserLvl < conf.Lvl;
        csUnlock.Switch(isTooHard ? 1 : 0);
        ltxtUnlockLevel.Write(isTooHard ? sUnlockLevel.With(conf.Lvl) : "");
        nodeBtn?.OnEventWithParam("ShowScenePve", ScriptUtils.GetParams1(this));
        foreach (var button in arSubBtn)
            button?.ShowScene(conf);
        if (mSceneInfo.IsAlive())
            mSceneInfo.ShowScene(conf);
    }

    public virtual void ShowHidePveContent(SceneBaseRow? conf)
    {
        nStar = 0;
        mPveConf = conf;
        if (conf == null)
            return;

        Node.Active = true;
        foreach (var button in arSubBtn)
            button?.ShowHidePveContent(conf);
        if (mSceneInfo.IsAlive())
            mSceneInfo.ShowScene(conf);
    }

    public void ShowNPCIcon()
    {
        UIUtils.SetTexture(rimNPC1, mPveConf?.Icon);
        UIUtils.SetTexture(rimNPC2, mPveConf?.Icon);
    }

    public void ShowPveState(int nState)
    {
        csState.Switch(nState);
        if (bAutoDisableCollider)
        {
            bIsEnable = nState < PVE_STATE_NEXT;
            if (Node.Get<Graphic>() is { } area)
                area.TakesPointer = bIsEnable;
        }
        antCur.PlayState(nState == PVE_STATE_CUR ? "Play" : "Stop");
        nodeBtn?.OnEventWithParam("ShowPveState", ScriptUtils.GetParams2(this, nState));
    }

    public virtual void OnPointerClick(PointerEvent eventData)
    {
        if (IsLive)
            OnClick();
    }

    public void OnClick()
    {
        if (bIsEnable)
            this.Tell(sEvent, goEvent, nodeEvent);
    }

    protected override string[] Formats
    {
        get => [sUnlockLevel];
        set => sUnlockLevel = value[0];
    }
}
