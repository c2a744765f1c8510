using Vorn.Lua;

namespace Orvel;

/// <summary>
/// The screen of a battle, also called HUD. It holds all displays. The battle, its scripts and the player's keys call
/// its methods.
/// </summary>
public partial class UIBattle : UIView, UIFormEventNotifier.FormChangeListener
{
    /// <summary>The screen of the current battle.</summary>
    public static UIBattle? _instance;

    static UIBattle() => StaticState.Register(() => _instance = null);

    // The template sets these. What it lacks is not shown.
    public Node? trAnchorLeftTop;
    public Node? trAnchorRightBottom;
    public Node? trAnchorRightTop;
    public Joystick5? mJs5;
    public UISelfPlayerHP? SelfHP;
    public UIPlayerInstantUstate? mSelfUstateTextFly;
    public UITargetPlayerHP? TargetHP;
    public UIBattleEffect? mUIBattleEff;
    public UIBattleSkillEffect? mUIBattleSkillEff;
    public Node? goAutoBattleTip;
    public UIBattleProcessTipText? mProcessTipText;
    public UIBattleSkill? mUISkill;
    public UIDamageNumRoot? mUIDamNum;
    public UIBattleDropItemIconPanel? plDropItem;
    public UIBattleSelfActTip? mSelfActTip;

    /// <summary>The main controls, which are hidden while a form is open.</summary>
    public List<Node?> lstFormToggleWidgets = [];

    /// <summary>Shown from the start of the battle to its end.</summary>
    public List<Node?> lstHideUIOnBattleEnd = [];

    /// <summary>The boards above characters.</summary>
    public PlayerInfoBoardContainer? mInfoBoardRoot;

    /// <summary>The Lua object "UIBattleLua", which gets the events of the screen.</summary>
    public UILuaNode? mLuaUIBattle;
    public Node? plPauseBattle;
    public UIEffectObjSpawn? mEfObjSpawnGUI;
    public UIEffectObjSpawn? mEfObjSpawnGUIBG;
    public UIBattleSceneProg? mSceneProg;

    /// <summary>If null, <see cref="Init"/> takes the node "plSkillTip" of the scene.</summary>
    [NotForScripts]
    public Node? goUIBattleSkillTip;

    public UIBattlePVEAISwitcher mPveAISwitcher = new();

    [NotData, NotForScripts]
    public Battle? mBattle;

    [NotData, NotForScripts]
    public bool bDoingAutoBattle;

    [NotData, NotForScripts]
    public bool bShowMainUI = true;

    public LuaTable? mLuaClass => mLuaUIBattle?.GetScriptClass();

    /// <summary>The open form, which hides the main controls; null for none.</summary>
    UIForm? activeForm;

    /// <summary>Called once, by the battle that has made the screen.</summary>
    public virtual void Init(Battle btt)
    {
        mBattle = btt;
        Clock.TargetRate =
            btt.MultiplayerMode == SyncDef.SYNCM_REMOTE
                ? ClientSettings.nBattlePVPFrameRate
                : ClientSettings.nBattleFrameRate;
        _InitComponents();
        if (!goUIBattleSkillTip.IsAlive())
            goUIBattleSkillTip = Scenes.Find("plSkillTip", inactive: true);
        goAutoBattleTip.Show(false);
        plPauseBattle.Show(false);
        mSceneProg.Show(false);
        mPveAISwitcher.mOwner = this;
        if (Node.Get<BattleKeys>() == null)
            Node.Add<BattleKeys>();
        UIFormEventNotifier.AddListener(this);
        _instance = this;
    }

    public virtual void _InitComponents() => mLuaUIBattle?.OnEvent("InitComponents");

    protected override void OnRemoved()
    {
        mLuaUIBattle?.OnEvent("OnDestroy");
        base.OnRemoved();
        if (_instance == this)
            _instance = null;
        UIFormEventNotifier.RemoveListener(this);
    }

    /// <summary>Binds the screen to the hero whom the player steers now.</summary>
    public virtual void OnSelfPlayerSet()
    {
        if (mBattle?.GetSelfPlayer() is not { } hero || !hero.IsAlive())
            return;

        if (SelfHP.IsAlive())
        {
            SelfHP.Show(true);
            SelfHP.SetPlayer(hero);
        }
        if (mUISkill.IsAlive())
            mUISkill.Init(hero);
        if (mUISkill.IsAlive() && mJs5.IsAlive())
        {
            var settings = GetInputSettingsFromPrefs();
            mUISkill.ApplyBattleSkillInputSettings(settings);
            mJs5.ApplyBattleSkillInputSettings(settings);
        }
        mLuaUIBattle?.OnEvent("OnSelfPlayerSet");
    }

    public virtual void OnBattleStartOK() => ShowAll(lstHideUIOnBattleEnd, true);

    public virtual void HideUIOnBattleEnd() => ShowAll(lstHideUIOnBattleEnd, false);

    static void ShowAll(List<Node?> objects, bool on)
    {
        for (int i = 0; i < objects.Count; i++)
            objects[i].Show(on);
    }

    protected override void OnStep()
    {
        if (SelfHP.IsAlive())
        {
            SelfHP.DoUpdate();
            // The target's bar needs the room of the experience bar.
            if (TargetHP.IsAlive())
                SelfHP.bShowBattleExpBar = !TargetHP.IsShowingBossHP;
        }
        if (mSelfUstateTextFly.IsAlive())
            mSelfUstateTextFly.UpdateUstateList();
        if (mProcessTipText.IsAlive())
            mProcessTipText.OnUpdate();
        mPveAISwitcher.DoUpdate(Clock.Delta);
        LetGoOfLostForm();
        LetGoOfLostDialog();
    }

    /// <summary>
    /// Makes up for a form that was destroyed instead of closed: shows the one below it again, and notifies the
    /// listeners.
    /// </summary>
    void LetGoOfLostForm()
    {
        if (activeForm is null || activeForm.IsAlive())
            return;

        UncoverForms();
        UIFormEventNotifier.NotifyFormChange(null, GetActiveForm());
    }

    public virtual bool OnActiveFormChanged(UIFormEventNotifier.ActiveFormChangedEvent ev)
    {
        _UpdateMainCtrlsVisibility();
        return true;
    }

    /// <summary>If false, <see cref="lstFormToggleWidgets"/> stay hidden even without an open form.</summary>
    public void SetShowMainCtrls(bool bShow)
    {
        bShowMainUI = bShow;
        _UpdateMainCtrlsVisibility();
    }

    void _UpdateMainCtrlsVisibility()
    {
        activeForm = GetActiveForm();
        ShowAll(lstFormToggleWidgets, bShowMainUI && activeForm == null);
    }

    /// <summary>
    /// The back key does what the pause button does; the scripts decide what it does to an open form.
    /// </summary>
    public void OnKeyBack() => mLuaUIBattle?.OnEvent(GetActiveForm() == null ? "OnBtnExitBattle" : "OnKeyBackInForm");

    public void OnBtnAutoBattle() => SetAutoBattleEnable(!bDoingAutoBattle);

    public void SetAutoBattleEnable(bool bEnable)
    {
        bDoingAutoBattle = bEnable;
        mPveAISwitcher.bOpenOnUI = bEnable;
        goAutoBattleTip.Show(bEnable);
    }

    // These do nothing, and are kept for scripts.
    public void ShowWarning(int durationMS) { }

    public void SetHideGoal(bool bHide) { }

    public void SetShowBattleTime(bool bShow) { }

    public virtual void OnBattleResultShow(object? ui) { }

    /// <summary>Does nothing; kept for its callers.</summary>
    public void NotifyPlayerDead(PlayerObj? pl) { }
}
