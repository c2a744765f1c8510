/*
 * Connects the hero's skill chains with the buttons on the screen, through the table arSkBtns.
 * Init fills the table, subscribes to the hero's skill manager and gives the buttons their chains.
 * After that, the manager's callbacks find their buttons by chain, while the questions about
 * presses and drags go by slot. OnStep fades the panel when the hero is behind it, and OnLateStep
 * updates the bound buttons.
 */
namespace Orvel;

/// <summary>
/// The panel of skill buttons: it binds each to a slot of the hero, and answers which are pressed and dragged.
/// </summary>
public partial class UIBattleSkill : Component, PlayerBattleSkillMgr.Listener
{
    public const float DefaultScale = 0.85f;
    const float CoverCheckInterval = 0.1f;
    const float SeeThroughAlpha = 0.5f;
    const int SlotCount = (int)ePlayerSkillChain.count;
    const int Attack = (int)ePlayerSkillChain.attack;
    const int Dodge = (int)ePlayerSkillChain.dodge2;
    const int FirstCombo = (int)ePlayerSkillChain.combo1;
    const int LastCombo = (int)ePlayerSkillChain.combo3;
    const int FirstItem = (int)ePlayerSkillChain.usableitem1;

    public CanvasGroup? cgComboContainer;
    public UIBattleSkillBtn? btnAttack;
    public UIList? uilstSkCombo;

    /// <summary>The button of the slot "ultra". Scripts put it into <see cref="arSkBtns"/>.</summary>
    public UIBattleSkillBtn? btnUltra;
    public UIBattleSkillBtn? btnDodgeSkill;
    public UIBattleSkillBtn? btnPickUsableItem;
    public UIList? uilstUsableItem;

    /// <summary>Its first two children mark the positions for the buttons of the slots 2 and 4.</summary>
    public Node? trPosCombo;

    /// <summary>The buttons by slot: each index is an <see cref="ePlayerSkillChain"/>.</summary>
    public UIBattleSkillBtn?[] arSkBtns = new UIBattleSkillBtn?[SlotCount];
    public UILuaNode? mLuaNode;

    [NotData]
    public EaseOutFloat svCurAlpha = new();

    [NotData]
    public float fLastCheckEllaps;

    [NotData]
    public PlayerObj? mPlayer;

    /// <summary>The position of the usable items in the template.</summary>
    public Vector3 vOriUsableParentLocalPos { get; private set; }
    public int Count => SlotCount;

    /// <summary>
    /// The original positions and scales of the combo buttons that the settings have moved. They are restored before
    /// the settings are applied again: for the next hero, a button may belong to another slot.
    /// </summary>
    readonly Dictionary<Node, (Vector3 Position, Vector3 Scale)> unmoved = [];

    /// <summary>
    /// The manager that currently calls this panel. Change it only through ListenTo, or the old
    /// subscription stays.
    /// </summary>
    PlayerBattleSkillMgr? listenedTo;
    CanvasGroup? panelGroup;

    protected override void OnCreated()
    {
        // Taken before any settings move the list, so that later settings can fall back on it.
        if (uilstUsableItem.IsAlive())
            vOriUsableParentLocalPos = uilstUsableItem.Node.LocalPosition;
        panelGroup = Node.Get<CanvasGroup>();
    }

    protected override void OnRemoved() => ListenTo(null);

    /// <summary>Binds the buttons to the skills of a hero, in place of the previous hero's skills.</summary>
    public void Init(PlayerObj? pl)
    {
        if (!pl.IsAlive())
            return;

        mPlayer = pl;
        svCurAlpha.SetApproachFactor(0.1f);
        svCurAlpha.StartFresh(1);

        arSkBtns[Attack] = btnAttack;
        arSkBtns[Dodge] = btnDodgeSkill;
        PlaceCombos(pl.mBattleSkills);
        uilstUsableItem.Rows(PlayerBattleUsableItemMgr.MAX_VISIBLE_USABLE_ITEMS);
        for (int i = 0; i < PlayerBattleUsableItemMgr.MAX_VISIBLE_USABLE_ITEMS; i++)
            arSkBtns[FirstItem + i] = ButtonOf(uilstUsableItem, i);

        // Has to come before the loop, which reads the chains from listenedTo.
        ListenTo(pl.mBattleSkills);
        // Binds only buttons that are in the table by now; one that a script puts in later needs
        // its own Init.
        for (int i = 0; i < SlotCount && listenedTo != null; i++)
            arSkBtns[i]?.Init(listenedTo.GetChainByIndex(i));
        btnPickUsableItem.Show(false);
        // Raised last, so that scripts find the table filled and the buttons bound.
        mLuaNode?.OnEvent("OnSkillBtnsInit");
    }

    /// <summary>
    /// Gives rows only to combo slots that have a skill. If slots 2 and 4 are filled and 3 is
    /// empty, the list gets two rows: slot 2 takes row 0, slot 4 takes row 1, and slot 3 stays
    /// null.
    /// </summary>
    void PlaceCombos(PlayerBattleSkillMgr? skills)
    {
        // Without this, a slot that is empty for the new hero would keep a button that may now
        // serve another slot.
        Array.Clear(arSkBtns, FirstCombo, LastCombo - FirstCombo + 1);
        int count = 0;
        for (int slot = FirstCombo; slot <= LastCombo; slot++)
            if (skills?.GetChainByIndex(slot) is { IsEmpty: false })
                count++;
        uilstSkCombo.Rows(count);
        for (int slot = FirstCombo, row = 0; slot <= LastCombo; slot++)
            if (skills?.GetChainByIndex(slot) is { IsEmpty: false })
                arSkBtns[slot] = ButtonOf(uilstSkCombo, row++);
    }

    static UIBattleSkillBtn? ButtonOf(UIList? list, int row) =>
        list.IsAlive() ? list.At(row)?.Node.Get<UIBattleSkillBtn>() : null;

    /// <summary>
    /// Keeps at most one subscription: the same manager is not added twice, and null only ends the
    /// current one.
    /// </summary>
    void ListenTo(PlayerBattleSkillMgr? skills)
    {
        if (listenedTo == skills)
            return;

        listenedTo?.RemoveListener(this);
        listenedTo = skills;
        listenedTo?.AddListener(this);
    }

    /// <summary>
    /// Gives null for an index out of range, an empty slot or a destroyed button. A negative index
    /// becomes a huge number through the cast and fails the same comparison.
    /// </summary>
    public UIBattleSkillBtn? At(int i) => (uint)i < (uint)arSkBtns.Length && arSkBtns[i].IsAlive() ? arSkBtns[i] : null;

    public UIBattleSkillBtn? GetSkillBtnByIndex(int nIdx) => At(nIdx);

    /// <summary>
    /// Slot 0 never matches, and a hidden button counts as absent, so it is neither pressed nor
    /// dragged.
    /// </summary>
    UIBattleSkillBtn? LiveAt(int slot) => slot > 0 && At(slot) is { IsLive: true } button ? button : null;

    public bool IsKeyPressed(int nSkillChain) => LiveAt(nSkillChain) is { bCurPressed: true };

    public Vector2 GetDrag(int nSkillChain) => LiveAt(nSkillChain)?.GetDragVector() ?? default;

    /// <summary>Binds the buttons of the usable items again, after the hero's items have changed.</summary>
    public void TotalRefreshUsableItemSkills()
    {
        // Runs to the end of the table, and so relies on the usable items being the last slots.
        for (int slot = FirstItem; slot < SlotCount; slot++)
        {
            if (At(slot) is not { } button)
                continue;

            button.Init(mPlayer?.mBattleSkills?.GetChainByIndex(slot));
            // Ends a press that began on the previous item, so that it does not carry over to the
            // new one.
            button.ForceUnpress();
        }
    }

    /// <summary>
    /// Leaves bindings and presses alone, unlike TotalRefreshUsableItemSkills.
    /// </summary>
    public void RefreshUsableItemSkillIcons()
    {
        for (int slot = FirstItem; slot < SlotCount; slot++)
            LiveAt(slot)?.RefreshIconStatus();
    }

    public void OnSkillStart(PlayerSkillChain sch, SkillItem psk)
    {
        // Does not stop at the first match, so every button bound to this chain reacts.
        for (int i = 0; i < SlotCount; i++)
            if (BoundTo(sch, i) is { } button)
                button.OnSkillStarted();
        mLuaNode?.OnEventWithParam("OnSkillStart", ScriptUtils.GetParams1(psk));
    }

    public void OnSkillTimeOutReset(PlayerSkillChain sch, SkillItem psk)
    {
        for (int i = 0; i < SlotCount; i++)
            BoundTo(sch, i)?.OnSkillForceEnd(psk);
    }

    public void OnSkillTimeOutLasting(PlayerSkillChain sch, SkillItem psk)
    {
        for (int i = 0; i < SlotCount; i++)
            BoundTo(sch, i)?.OnSkillLastOver(psk);
    }

    /// <summary>
    /// The buttons get the same call when a cooldown begins as when it ends.
    /// </summary>
    public void OnSkillCDBegin(PlayerSkillChain sch) => OnSkillCDOver(sch);

    public void OnSkillCDOver(PlayerSkillChain sch)
    {
        for (int i = 0; i < SlotCount; i++)
            BoundTo(sch, i)?.OnSkillCDOver();
    }

    UIBattleSkillBtn? BoundTo(PlayerSkillChain chain, int slot) =>
        At(slot) is { } button && button.mSkillChain == chain ? button : null;

    public void ApplyBattleSkillInputSettings(FunctionParamSet inpset)
    {
        if (cgComboContainer.IsAlive())
            cgComboContainer.Alpha = inpset.SafeF("alpha", 1);
        // Both of the first two children are read below, so fewer than two leave the combo buttons
        // untouched.
        if (trPosCombo is { ChildCount: > 1 } places)
        {
            // Has to come before Place, which records the current position as the original;
            // otherwise a second run would record a position that was already moved.
            PutCombosBack();
            float scale = inpset.SafeF("scale", DefaultScale);
            Place(FirstCombo, places.Child(0), "skx2", "sky2");
            Place(LastCombo, places.Child(1), "skx4", "sky4");

            void Place(int slot, Node at, string x, string y)
            {
                if (At(slot) is not { } button)
                    return;

                unmoved[button.Node] = (button.Node.LocalPosition, button.Node.LocalScale);
                button.Node.LocalScale = new(scale);
                button.Node.LocalPosition = Wanted(inpset, x, y, at.LocalPosition);
            }
        }
        // Falls back on the template's position, not the current one, so applying settings
        // repeatedly does not add up.
        if (uilstUsableItem.IsAlive())
            uilstUsableItem.Node.LocalPosition = Wanted(inpset, "uitx", "uity", vOriUsableParentLocalPos);
    }

    void PutCombosBack()
    {
        foreach (var (button, (position, scale)) in unmoved)
        {
            if (!button.IsAlive())
                continue;

            button.LocalPosition = position;
            button.LocalScale = scale;
        }
        unmoved.Clear();
    }

    /// <summary>
    /// Each coordinate falls back on its own, and the depth is never taken from the settings.
    /// </summary>
    static Vector3 Wanted(FunctionParamSet settings, string x, string y, Vector3 otherwise) =>
        new(settings.SafeF(x, otherwise.X), settings.SafeF(y, otherwise.Y), otherwise.Z);

    protected override void OnStep()
    {
        if (!mPlayer.IsAlive())
            return;

        fLastCheckEllaps += Clock.Delta;
        // The position is checked at intervals, but the fade advances in each step. With steps of
        // 0.04 seconds, the third brings the sum to 0.12 and triggers the check.
        if (fLastCheckEllaps > CoverCheckInterval)
        {
            fLastCheckEllaps = 0;
            MakeWayForHero();
        }
        if (svCurAlpha.DoUpdate(Clock.Delta) && panelGroup.IsAlive())
            panelGroup.Alpha = svCurAlpha.fCur;
    }

    /// <summary>Makes the buttons translucent while the hero is behind them, in the lower right corner.</summary>
    void MakeWayForHero()
    {
        if (HudParts.Hero is not { } hero || Camera.Main is not { } camera)
            return;

        var seen = camera.ToView(hero.GetPos());
        // View coordinates are shares of the screen: a hero at (0.8, 0.2) makes the panel
        // translucent, one at (0.8, 0.5) does not.
        bool isInLowerRightCorner = seen is { X: > 0.7f, Y: < 0.3f };
        float wanted = isInLowerRightCorner ? SeeThroughAlpha : 1;
        // Compares with the target and not with the current alpha, or each check during a fade
        // would start it anew.
        if (wanted != svCurAlpha.fDest)
            svCurAlpha.Animate(wanted, 10);
    }

    protected override void OnLateStep()
    {
        // Skips buttons without a chain, and those that are hidden.
        for (int i = 0; i < SlotCount; i++)
            if (At(i) is { mSkillChain: not null, Node.IsLive: true } button)
                button.UpdateCtrls();
    }
}
