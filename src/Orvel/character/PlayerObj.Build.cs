namespace Orvel;

// How a character is built and released.
public partial class PlayerObj
{
    /// <summary>Shadows are drawn just before all else that is transparent.</summary>
    const int ShadowQueue = 2999;

    /// <summary>The Lua class of roles that have none of their own.</summary>
    const string SharedRoleScript = "Role100";

    /// <summary>Finds the parts that the template contains.</summary>
    protected override void OnCreated()
    {
        mCharCtrl ??= Node.Get<PlayerCharCtrl>();
        if (mCharCtrl.IsAlive())
            mCharCtrl.mOwner = this;

        _trVRoot = GetVisualRoot();
        if (_trVRoot.Find("shadow") is { } shadow)
            TakeUpShadow(shadow);

        mAI ??= Node.Get<PlayerAI>();
        if (mAttBoxMgr == null && Node.Find("AttBoxM")?.Get<PlayerAttackBoxMgr>() is { } boxes)
        {
            mAttBoxMgr = boxes;
            boxes.mPlayer = this;
        }
        mGrab ??= new(this);
        mGrab2 ??= new(this);
    }

    void TakeUpShadow(Node shadow)
    {
        mShadow = shadow.Get<PlayerShadow>();
        if (shadow.Below<Renderer>() is not { Shared: { } material } renderer)
            return;

        goOriShadow = renderer.Node;
        material.Queue = ShadowQueue;
    }

    protected override void OnEnabled() => RestartModelAnimation();

    void RestartModelAnimation()
    {
        if (mModel.IsAlive() && mStateMgr != null)
            mModel.AnimationMainFirstPlay(mStateMgr.sCurAnmName, mStateMgr.fCurAnmFrame);
    }

    /// <summary>Makes the parts that are still missing. Needs <see cref="mOwner"/>.</summary>
    public virtual void InitComponents()
    {
        if (mOwner.mGameRole is { } role)
            nCurActType_Cached = role.RoleCls;

        mActTiming ??= new(this);
        mAttr ??= new(this);
        if (mPlayerMtrlCtrl == null)
        {
            mPlayerMtrlCtrl = new(this);
            mPlayerMtrlCtrl.mMInput.RegisterDefaultBattleInput();
        }
        mUstateMgr ??= new(this);
        mInput ??= new(this);
        mStateMgr ??= new(this);
        mTargetMgr ??= new(this);
        mTriggerMgr ??= new(this);
        mBehitRec ??= new(this);
        mHitRec ??= new(this);
        mStatistics ??= new(this);
        if (mActEffectMgr == null)
            TakeUpEffectManagers();
        if (mAttBoxMgr.IsAlive())
            mAttBoxMgr.DoStart(); // only now: the boxes register with the battle of mOwner

        if (mOwner.mParamEx.bShowUIInfo)
        {
            _CreateInfoBoard();
            UpdateInfoBoard();
        }
    }

    void TakeUpEffectManagers()
    {
        mActEffectMgr = Node.Find("v/EfManager")?.Get<PlayerEffectMgr>();
        if (mActEffectMgr == null)
            return;

        mActEffectMgr.OnInit(this);
        mGhostMgr = mActEffectMgr.Node.Get<PlayerGhostMgr>();
        if (mGhostMgr != null)
            mGhostMgr.mPlayer = this;
    }

    /// <summary>
    /// Completes the build once the character has its model: gives it attributes, skills, hit box and script, and has
    /// it stand.
    /// </summary>
    public virtual void OnPlayerBuildComplete()
    {
        if (mModel.IsAlive())
        {
            mModel.OnBuildComplete();
            FitShadow();
        }
        mPlayerMtrlCtrl?.RebuildPartList();
        if (mOwner.mParamEx.bUseBoneSimulation)
            InitDynamicGroup();
        TakeRoleAttr();
        _InitStateMgr((int)ePlayerState.stand);
        _ApplyFaceChange(GetFace());
        _BuildPlayerSkillList();
        FindFirstSection();
        if (IsInScene)
            AddHitBox();
        _vLastGroundPos = GetPos();
        BuildOwnScriptObj();
    }

    /// <summary>Gives a new character its Lua object.</summary>
    protected virtual void BuildOwnScriptObj() => BuildScriptObjByRoleCls(cls);

    void FitShadow()
    {
        float radiusAtScaleOne = ClientSettings.fRoleRingScaleRef;
        if (mShadow.IsAlive() && radiusAtScaleOne > 0)
            mShadow.Node.LocalScale = new(GetRadius() / radiusAtScaleOne);
    }

    /// <summary>Takes the battle attributes from the role, with full HP.</summary>
    internal void TakeRoleAttr()
    {
        if (mOwner.mGameRole is { } role)
            mAttr?.OverrideBattleAttr(RoleBattleAttr.FromGameAttr(role.MainAttr, role.RoleLvl));
    }

    void FindFirstSection()
    {
        var sections = mOwner.mParentMode?.mGameScene?.mSections;
        if (!sections.IsAlive())
            return;

        var pos = GetPos();
        nLastSceneSectionIndex = sections.FindSectionByPosRadius(pos.X, pos.Z, radius: 0, nLastHint: -1);
        vLastSceneSectionPos = pos;
    }

    void AddHitBox()
    {
        mHitBox = Node.Add<GameColliderBox>();
        mHitBox.DoInit(new() { sTag = "", compOwner = this });
        mHitBox.SetEnabled(true);
        SetDefaultHitBox();
    }

    /// <summary>Makes <see cref="mHitBox"/> as wide and as high as the body.</summary>
    public void SetDefaultHitBox()
    {
        if (!mModel.IsAlive() || !mHitBox.IsAlive())
            return;

        float radius = GetRadius();
        mHitBox.SetMinMax(new(-radius, 0, -radius), new(radius, mModel.fHeight, radius));
    }

    /// <summary>
    /// Does nothing: a character is set up for a battle by its build and by <see cref="NotifyBattleStart"/>.
    /// </summary>
    public virtual void InitForBattle(Battle btt) { }

    /// <summary>Makes <see cref="mBattleSkills"/>, for the kinds of characters that have skills.</summary>
    public virtual void _BuildPlayerSkillList() { }

    /// <summary>Makes <see cref="mInfoBoard"/>, for the kinds of characters that have one.</summary>
    public virtual void _CreateInfoBoard() { }

    /// <summary>Starts the bones that swing by themselves. Their names get a "_", so that no clip moves them.</summary>
    public void InitDynamicGroup()
    {
        var bones = new List<DrevinDynamicBone>();
        Node.AllBelow(bones);
        foreach (var bone in bones)
        {
            mDynGroup.lstBoneRoots.Add(bone);
            if (!bone.Node.Name.StartsWith('_'))
                bone.Node.Name = "_" + bone.Node.Name;
        }
        mDynGroup.DoStart();
    }

    /// <summary>Starts the state machine in this <see cref="ePlayerState"/>, with the character's own acts.</summary>
    public virtual void _InitStateMgr(int st)
    {
        mStateMgr?.Start(PlayerDef.DEFAULT_EMPTYHAND_ACT, AnimationGroup, st);
        RestartModelAnimation();
    }

    /// <summary>Replaces the Lua object by one of the class "Role" + <paramref name="cls"/>, else "Role100".</summary>
    public void BuildScriptObjByRoleCls(int cls)
    {
        _CreateScriptObject($"Role{cls}");
        if (mScrObj == null)
            _CreateScriptObject(SharedRoleScript);
    }

    /// <summary>
    /// Sets <see cref="cls"/> and the act groups after the character took up or let go of a weapon or another
    /// character.
    /// </summary>
    /// <param name="start_act">The <see cref="ePlayerState"/> to enter; 0 lets the current act play on.</param>
    public void RefreshStateMgr(int start_act)
    {
        int held = HeldActClass();
        nCurActType_Cached = held != 0 ? held : BareHandClass;
        if (mModel.IsAlive())
            mModel.BuildPlayerAnimation();
        mStateMgr?.Start(PlayerDef.DEFAULT_EMPTYHAND_ACT, held != 0 ? held : AnimationGroup, start_act);
    }

    /// <summary>The act class of what the character has in its hands; 0 when they are empty.</summary>
    int HeldActClass()
    {
        if (mWeaponDropable.IsAlive())
            return mWeaponDropable.nActType;
        if (IsCarrying)
            return PlayerDef.GRAB_PLAYER_ACTTYPE;

        return mWeaponPerm.IsAlive() ? mWeaponPerm.nActType : 0;
    }

    /// <summary>Loads a model's template at once.</summary>
    /// <returns>
    /// Null if the model is missing (the loader warns), is still loading in the background, or is not a node.
    /// </returns>
    public static Node? FindModel(PlayerResMgr.eLoadType kind, string group, string name)
    {
        var found = PlayerResMgr.Cur?.LoadRes((int)kind, group, name, bAsync: false)?.oResult;
        if (found is not (null or Vorn.Node))
            LogMgr.LogError(LogMgr.LOG_DEVELOPER, "no modelfile loaded", true);
        return found as Node;
    }

    /// <summary>
    /// Gives the character a copy of the template as its <see cref="mModel"/>; null changes nothing. An older model is
    /// not destroyed here.
    /// </summary>
    public void PutOnModel(Node? template, string sModel, Node under)
    {
        if (Node.Spawn(template, default, Quaternion.Identity, under) is not { } model)
            return;

        model.Name = "model";
        mModel = model.Add<PlayerModel>();
        mModel.sModelNameRes = sModel;
        mModel.BuildWithParent(model.Get<PlayerModelInfo>(), this);
        mModel.BuildPlayerAnimation();
    }

    /// <summary>
    /// Gives the character another hero model, and moves its weapons to it. An unknown name changes nothing.
    /// </summary>
    public void ChangeModel(string sModel)
    {
        if (mOwner == null || FindModel(PlayerResMgr.eLoadType.hero_model, sModel, sModel) is not { } template)
            return;

        // The parts of a held weapon hang on the old model's bones, and would be destroyed with them.
        ReadOnlySpan<WeaponObj?> weapons = [mWeaponPerm, mWeaponDropable];
        foreach (var weapon in weapons)
        {
            if (weapon.IsAlive())
                weapon.UnbindFromPlayer();
        }
        DestroyModel();
        PutOnModel(template, sModel, GetVisualRoot());
        foreach (var weapon in weapons)
        {
            if (weapon.IsAlive())
                weapon.BindToPlayer(this);
        }
        mModel?.OnBuildComplete();
        mPlayerMtrlCtrl?.RebuildPartList();
    }

    /// <summary>
    /// Releases the character's parts, such as model, weapons, boxes and pet; the node stays. A second call is
    /// harmless.
    /// </summary>
    public virtual void ReleaseSub()
    {
        mPlayerMtrlCtrl?.Destroy();
        mPlayerMtrlCtrl = null;
        DestroyShadow();
        DestroyInfoBoard();
        ReleaseBoxes();
        mGrab?.Release();
        mGrab2?.Release();
        mUstateMgr?.RemoveAllQuiet();
        mTargetMgr?.ClearTarget();
        ReleasePermanentWeapon();
        if (mWeaponDropable.IsAlive())
            mWeaponDropable.Release();
        mWeaponDropable = null;
        ReleasePet();
        DestroyModel();
        if (mActEffectMgr.IsAlive())
            mActEffectMgr.Release();
        mActEffectMgr = null;
        ReleaseEntity();
    }

    void ReleasePet()
    {
        if (mTechBall.IsAlive() && mTechBall.mOwner == this)
        {
            mTechBall.Release();
            Engine.Destroy(mTechBall.Node);
        }
        mTechBall = null;
    }

    void DestroyShadow()
    {
        if (mShadow.IsAlive())
            Engine.Destroy(mShadow.Node);
        mShadow = null;
        goOriShadow = null;
        goShadowEffect = null;
    }

    void ReleaseBoxes()
    {
        if (mAttBoxMgr.IsAlive())
            mAttBoxMgr.DoRelease();
        mAttBoxMgr = null;
        if (mHitBox.IsAlive())
            mHitBox.Release();
        mHitBox = null;
    }

    void DestroyModel()
    {
        if (mModel.IsAlive())
        {
            foreach (var piece in mModel.arEfBind) // some no longer hang below the model
                if (piece.IsAlive())
                    Engine.Destroy(piece.Node);
            Engine.Destroy(mModel.Node);
        }
        mModel = null;
    }

    public void DestroyInfoBoard()
    {
        if (mInfoBoard.IsAlive())
            Engine.Destroy(mInfoBoard.Node);
        mInfoBoard = null;
    }

    protected override void OnRemoved()
    {
        ReleaseSub();
        mAttr = null;
    }
}
