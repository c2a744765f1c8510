using System.Diagnostics.CodeAnalysis;

namespace Orvel;

/// <summary>
/// The bar of the enemy whom the player's team has hit last. The HP of an NPC can fill several bars, which lie behind
/// each other in different colours.
/// </summary>
public sealed class UITargetPlayerHP : Component
{
    /// <summary>The row of the table "RoleAttrCalc" whose HP make one bar.</summary>
    const int AttributesPerBar = 2;

    // The template sets these. What it lacks is not shown.
    public UINPCButton? btnNPC;

    /// <summary>
    /// The node of the whole bar. It is a child, because this component has to stay active to find its next target.
    /// </summary>
    public Node? plAll;
    public Image? imBarBG;
    public Image? imHP;
    public UITextLocalize? ltxtHP;
    public UIHPDecRectList? decHP;
    public UITextLocalize? ltxtBarCount;
    public UITextLocalize? ltxtLevel;
    public string sLvlFormat = "Lv.{0}";
    public Image? imCross;
    public Image? imFury;
    public UIPlayerUstate? mUstate;
    public UITextLocalize? ltxtBufDesc;

    /// <summary>The colours of the bars, beginning with the one that is emptied last. They are used in turn.</summary>
    public Color[] arBarColors = new Color[5];
    public bool bShowOnlyBoss = true;

    /// <summary>Whether all HP of an NPC make a single bar.</summary>
    public bool bForceSingleHPBar;

    /// <summary>The width of a full bar.</summary>
    [NotData]
    public float fHPOriWidth = 100;

    /// <summary>The HP in one of the target's bars; 0 until it is looked up.</summary>
    [NotData]
    public float mHpPerBar_Multi;

    [NotData]
    public PlayerObj? mPlayer;

    [NotData]
    public float m_LastHP;

    /// <summary>The character that becomes the target in the next step.</summary>
    [NotData]
    public PlayerObj? m_PlayerLastHit;

    /// <summary>The HP that <see cref="m_PlayerLastHit"/> had before the hit.</summary>
    [NotData]
    public float m_PlayerHPBeforeLastHit;

    [NotData]
    public float m_DeadTime;

    LifeText life = new();
    BarWidth width;

    public bool IsShowingBossHP => plAll is { IsLive: true };

    protected override void OnFirstStep() => width.Measure(imHP, ref fHPOriWidth);

    /// <summary>Makes the victim of a hit the next target. Call it after the damage is dealt.</summary>
    public void SetTargetPlayerDamage(PlayerObj? TargetP, float fHPCur, float fHPDec)
    {
        m_PlayerLastHit = TargetP;
        m_PlayerHPBeforeLastHit = fHPCur + fHPDec;
    }

    protected override void OnStep()
    {
        var next = m_PlayerLastHit.IsAlive() ? m_PlayerLastHit : mPlayer;
        m_PlayerLastHit = null;
        bool changed = next != mPlayer;
        mPlayer = next;
        if (!IsFoe(mPlayer))
        {
            mPlayer = null;
            plAll.Show(false);
            return;
        }
        if (changed)
            ShowWho(mPlayer);
        ShowLife(mPlayer, changed);
        ShowFury(mPlayer);
        if (mUstate.IsAlive())
            mUstate.UpdateUstateList();
    }

    /// <summary>
    /// Whether the character is an active enemy with HP left. One that has withdrawn from the stage is not active.
    /// </summary>
    static bool IsFoe([NotNullWhen(true)] PlayerObj? pl) =>
        pl is { IsLive: true, IsHPZero: false } && pl.GetTeam() != Teams.Own;

    void ShowWho(PlayerObj target)
    {
        plAll.Show(true);
        mHpPerBar_Multi = 0;
        if (mUstate.IsAlive())
            mUstate.SetPlayer(target);
        if (btnNPC.IsAlive() && target.mOwner is NPC { mRoleNPCConf: { } row })
            btnNPC.ShowNPC(row.idx, 1, false);
        ltxtLevel.Write(sLvlFormat.With(target.GetRoleLvlForUI()));
        ltxtBufDesc.Write(target.mFps.GetS("Buf"));
    }

    void ShowLife(PlayerObj target, bool changed)
    {
        float hp = target.GetHP();
        float max = target.mAttr!.GetMaxHp();
        bool resized = width.Measure(imHP, ref fHPOriWidth);
        if (!changed && !resized && MathF.Abs(hp - m_LastHP) <= 0.5f)
            return;

        bool many = target.mOwner is NPC && !bForceSingleHPBar;
        float perBar = many ? LifeOfOneBar(target, max) : max;
        float bars = perBar > 0 ? MathF.Max(0, hp / perBar) : 0;
        int behind = many ? (int)bars : 0;
        imHP.Fill(Math.Clamp(bars - behind, 0, 1), fHPOriWidth);
        imHP.Tint(ColorOf(behind));
        imBarBG.Tint(behind > 0 ? ColorOf(behind - 1) : Color.Black);
        ltxtBarCount.Write($"x{behind + 1}");
        life.Write(ltxtHP, hp, max);

        if (decHP.IsAlive() && perBar > 0)
        {
            if (changed)
                decHP.Clear();
            decHP.PushHPDecRect(bars, (changed ? m_PlayerHPBeforeLastHit : m_LastHP) / perBar);
        }
        m_LastHP = hp;
    }

    Color ColorOf(int bar) => arBarColors.Length > 0 ? arBarColors[bar % arBarColors.Length] : Color.White;

    /// <summary>
    /// The HP of <see cref="AttributesPerBar"/> at the target's level, but no more than the target's own maximum.
    /// </summary>
    float LifeOfOneBar(PlayerObj target, float max)
    {
        if (mHpPerBar_Multi > 0)
            return mHpPerBar_Multi;

        float usual = NPCRoleConf.Instance.GetAttrNoRef(AttributesPerBar, target.GetRoleLvlForUI())?.Hp ?? 0;
        mHpPerBar_Multi = usual > 0 ? MathF.Min(usual, max) : max;
        return mHpPerBar_Multi;
    }

    void ShowFury(PlayerObj target)
    {
        if (target.mUstateMgr is not { } ustates)
            return;

        var (left, whole) = ustates.mUstateAttr.mMainUstateOnUI is { } main
            ? (main.TimeRemain, main.mStartParam.fDuration)
            : (target.mAttr!.fFury, target.mAttr.fMaxFury);
        imFury.Fill(HudParts.Part(left, whole));
    }
}
