namespace Orvel;

/// <summary>
/// A skill button. It never casts: the hero's controller reads whether it is pressed and how it is dragged.
/// </summary>
public partial class UIBattleSkillBtn : Component, IPointerDown, IPointerUp, IPointerDrag
{
    /// <summary>Which time the seconds and the darkening of the button show.</summary>
    public enum eShowCDMode
    {
        hide,
        final_cd,
        fixdur_remain,
        final_cd_and_mute,
    }

    // The template sets these. What it lacks is not shown.
    public Image? imCD;
    public Image? imLasting;

    /// <summary>The icon, from an atlas or as a texture of its own.</summary>
    public Image? imBtn;
    public RawImage? rimBtn;

    /// <summary>Shown while the skill cools down, or is ready but lacks SP.</summary>
    public Image? imIconBlueRound;
    public UIEffectObjSpawn? efCDOK;
    public UIEffectObjSpawn? efClick;
    public UIEffectObjSpawn? efNotify;
    public UITextLocalize? ltxtCD;
    public Node? goSP;
    public Image? imSP;
    public UIList? uilstSP;
    public UIList? uilstSPCost;
    public Node? goSPFull;

    /// <summary>One pip for each stage of the chain. A chain with a single stage has no pips.</summary>
    public UIList? uilstSkRemain;

    /// <summary>The positions of the pips: one row for each possible length of the chain.</summary>
    public UIList? uilstSkRemainPosition;
    public UISetChildListPosition? chlpSkRemain;
    public UITextLocalize? ltxtMute;
    public Node? goMP;
    public UITextLocalize? ltxtMPBar;
    public Image? imMPFill;
    public Image? imTimeOut;
    public Image? imDrag;
    public ClipPlayer? anmReleaseDrag;
    public CanvasGroup? cangRoot;

    /// <summary>Marks the point from which the drag of an aimed skill is measured.</summary>
    public Node? goPressStart;

    /// <summary>The knob of an aimed skill.</summary>
    public Node? goDrag;

    public bool bMovePressStart = true;
    public bool bCanPress = true;
    public eShowCDMode eShowCD = eShowCDMode.final_cd;
    public bool bShowLasting = true;
    public bool bEnableIconGray = true;
    public bool bShowMP;

    /// <summary>
    /// Whether drags are measured from where the finger went down, instead of from the middle of the button.
    /// </summary>
    public bool bChangableDragStart;

    /// <summary>How far the knob goes at most.</summary>
    public float fDragMaxRange = 350;

    /// <summary>How far the finger has to move from where it came down before this counts as a drag.</summary>
    public float fMinDragFromDragStartDist = 50;

    /// <summary>The shortest drag that aims the skill.</summary>
    public float fMinDragFromCenterDist = 50;

    /// <summary>
    /// For how many seconds a press counts at least, so that one that comes a little too early is not lost. The next
    /// press of any skill button ends that.
    /// </summary>
    public float fKeepPress;

    /// <summary>Whether a press during the cool-down is answered with a tip.</summary>
    public bool bTipSkillCDInUI;

    /// <summary>A factor on the button's size while it cools down.</summary>
    public float fBtnScaleWhileCD = 1;
    public bool bEnableBtnCDScaleCtrl = true;

    [NotData]
    public PlayerSkillChain? mSkillChain;

    /// <summary>Whether the next skill needs SP.</summary>
    [NotData]
    public bool bShowSP;

    [NotData]
    public Vector2 vOriRectSize = new(300);

    protected override void OnCreated()
    {
        if (Node.Get<UiRect>() is { } rect)
            vOriRectSize = rect.Rect.Size;
    }

    /// <summary>Binds the button to a slot, and hides it if the slot has no skills.</summary>
    public virtual void Init(PlayerSkillChain? skc)
    {
        mSkillChain = skc;
        Node.Active = skc is { IsEmpty: false };
        if (Node.Active)
            RefreshIconStatus();
        if (bEnableIconGray)
        {
            KnowShader(imBtn);
            KnowShader(rimBtn);
            KnowShader(imSP);
        }
        goPressStart.Show(false);
        goDrag.Show(false);
        imDrag.Show(false);
        anmReleaseDrag.Show(false);
        uilstSP.Rows(0);
        uilstSPCost.Rows(0);
        RefillSkillStateList();
    }

    static void KnowShader(Graphic? part)
    {
        if (part.IsAlive())
            GameModel.ValidateMaterialShader(part.Material, ebValidatePartShaderMethod.validate_if_unsupported);
    }

    public void SetIcon(string? sprite)
    {
        UIUtils.SetAtlasAndSprite(imBtn, sprite);
        UIUtils.SetTexture(rimBtn, sprite);
    }

    public virtual void RefreshIconStatus()
    {
        if (mSkillChain?.NextSkill?.skdetail is not { } skill)
            return;

        SetIcon(skill.icon);
        bShowSP = skill.requiresp.index >= 0;
    }

    public virtual void OnSkillStarted() => RefreshIconStatus();

    public virtual void OnSkillForceEnd(SkillItem? psk) => RefreshIconStatus();

    public virtual void OnSkillLastOver(SkillItem? psk) => RefreshIconStatus();

    public virtual void OnSkillCDOver()
    {
        RefillSkillStateList();
        ShowSkillStage();
        if (efCDOK is { IsLive: true })
            efCDOK.PlayEffect();
    }

    public void RefillSkillStateList()
    {
        if (!uilstSkRemain.IsAlive())
            return;

        int stages = mSkillChain is { ChainLength: > 1, Status: not PlayerSkillChain.eChainStatus.inactive } chain
            ? chain.ChainLength
            : 0;
        uilstSkRemain.Rows(stages);
        if (stages == 0 || !uilstSkRemainPosition.IsAlive() || !chlpSkRemain.IsAlive())
            return;

        chlpSkRemain.trPosListParent = uilstSkRemainPosition.At(stages - 1)?.Node;
        chlpSkRemain.Reposition();
    }
}
