namespace Orvel;

/// <summary>
/// The base class of visible NPCs in the scene, except props: how they take hits, whether they are bosses, and how they
/// die.
/// </summary>
public abstract class NPCObjBase : PlayerObj
{
    const int BossGroup = 99;

    const float LeastMass = 0.1f;

    public float fCollideMass_Cached = 1;

    protected NPC? OwnerNPC => mOwner as NPC;
    protected RoleNPCConfItem? Row => OwnerNPC?.mRoleNPCConf;
    protected SceneNpcConfItem? Placement => OwnerNPC?.mSceneNPCConf;

    public override bool IsNPC() => true;

    public override int GroupID => OwnerNPC?.GroupID ?? 0;
    public override int DropPickItemGroup => OwnerNPC?.nDropPickItemGroup ?? 0;

    public override float GetCollideMass() =>
        MathF.Max(fCollideMass_Cached + (mUstateMgr?.mUstateAttr.fCollideMassAdd ?? 0), LeastMass);

    public bool IsBoss => NpcType.IsBoss(this);

    public override void OnPlayerBuildComplete()
    {
        base.OnPlayerBuildComplete();
        nSectionCheckType = (int)eSceneSectionBoundCheckType.all_sections;
        InitResistance();
        fCollideMass_Cached = Row?.collision_mass ?? 1;
        if (Placement is { ext_params: { Length: > 0 } more })
            mFps.MergeFrom(new(more));
        AutoCheckIsBoss();
        // The attributes and the info board were made before the NPC's rows in the tables were read.
        mAttr?.RefreshBattleAttr();
        if (mAttr is { bNoHPBar: true })
            DestroyInfoBoard();
        else
            FitInfoBoard();
        if (mStateMgr == null)
            return;

        mStateMgr.SetStateByType((int)ePlayerState.born);
        mStateMgr.bAutoTurnToAITarget = true;
    }

    public void InitResistance()
    {
        if (mAttr == null || Row is not { } row)
            return;

        mAttr.bEnableHitFlyProtection = true;
        string placed = Placement?.resistance ?? "";
        if (row.resistance != "" || placed != "")
            mAttr.ParseResistance($"{row.resistance},{placed}");
        if (row.ext_params != "")
        {
            mFps.MergeFrom(new(row.ext_params));
            mAttr.fHitFlyXModifier = mFps.SafeF("hitflyxmod", 1);
            mAttr.fHitFlyYModifier = mFps.SafeF("hitflyymod", 1);
            mAttr.fHitBackFreezeModifier = mFps.SafeF("hitbackfreezemod", 1);
            mAttr.fHitBackXModifier = mFps.SafeF("hitbackxmod", 1);
        }
        mAttr.fHitLagTimeScale = row.hitlag_timescale;
    }

    /// <summary>
    /// Sets the character's <see cref="NpcType"/>: the title in its row. If the NPC has a placement, the parameter
    /// "NPCType" overrides the title. Without that parameter, such an NPC is a boss if its group is 99.
    /// </summary>
    public void AutoCheckIsBoss()
    {
        string kind = Placement != null ? mFps.GetS(NpcType.Variable) : "";
        if (kind == "" && (Row?.title == NpcType.Boss || (Placement != null && GroupID == BossGroup)))
            kind = NpcType.Boss;
        if (kind == "")
            kind = Row?.title ?? "";
        SetVar(NpcType.Variable, kind);
    }

    public override void _CreateInfoBoard()
    {
        if (mAttr is { bNoHPBar: true } || Battle.UI?.mInfoBoardRoot is not { } root || !root.IsAlive())
            return;

        mInfoBoard = root.CreateInfoBoardForPlayer(this);
        FitInfoBoard();
    }

    void FitInfoBoard()
    {
        if (!mInfoBoard.IsAlive())
            return;

        if (IsBoss)
            mInfoBoard.SetModesForNPCBoss();
        else
            mInfoBoard.SetModesForNPC();
    }

    /// <summary>Starts the NPC's default AI; scripts call it once the NPC has its team.</summary>
    public void NPCInitDefaultAI() => OwnerNPC?.StartDefaultAI();

    /// <summary>
    /// Raises the scene event EVENT_NPC_BORN_OK, for which a stage may wait. Unlike the base method, this notifies
    /// neither the mode nor the character's script.
    /// </summary>
    public override void NotifyBornOK()
    {
        if (Placement is { } placed)
            GameContext.curGameMode?.InvokeSceneEvent((int)ClientDef.SceneEvent.EVENT_NPC_BORN_OK, placed.serial);
    }

    public override void _ProcOnHPZero(bool bNotify)
    {
        if (bNotify)
            _DisplayDieEffect();
        if (mInfoBoard.IsAlive())
            mInfoBoard.Node.Active = false;
        base._ProcOnHPZero(bNotify);
    }

    /// <summary>
    /// Starts the death effect that one of the NPC's ustates names, if any does, such as falling to ash. Bosses have no
    /// such effects.
    /// </summary>
    public void _DisplayDieEffect()
    {
        if (!Node.IsLive || IsBoss || mUstateMgr is not { } ustates)
            return;

        for (int i = 0; i < ustates.Count; i++)
        {
            if (ustates.At(i)!.mConfig.sDieEffect is not { Length: > 0 } effect)
                continue;

            SetAction(ActIds.DieInPlace, ActOverride.UnlessGrabbed);
            mDieEff = Node.Get<PlayerDieEffect>() ?? Node.Add<PlayerDieEffect>();
            mDieEff.DoInit(this, effect);
            return;
        }
    }

    /// <summary>Kills the NPC at once, whatever it is doing. This counts like any other death.</summary>
    public void ForceDieOnBattleEnd()
    {
        if (mAttr != null)
            mAttr.fHP = 0; // not by SetHP, where a ustate can keep the HP above 0
        if (mOwner.bRemoveFromMainLogic)
            return;

        bool isDown = (ePlayerState)GetState() is ePlayerState.hurtfly or ePlayerState.hurtlie or ePlayerState.dead;
        if (!isDown && mStateMgr is { } states)
        {
            bool hasAct = states.SetStateByTypeParam((int)ePlayerState.dead, ActIds.DieForced);
            if (!hasAct)
                states.SetStateByTypeParam((int)ePlayerState.dead, ActIds.DieStanding);
        }
        if (mAI.IsAlive())
            mAI.Release();
        OnHPZero(true);
        mUstateMgr?.RemoveAll();
    }
}
