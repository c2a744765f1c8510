namespace Orvel;

// How a character comes together and is taken apart.
public partial class PlayerObj
{
    const int ShadowQueue = 2999;

    protected override void OnCreated()
    {
        mCharCtrl ??= Node.Get<PlayerCharCtrl>();
        if (mCharCtrl.IsAlive())
            mCharCtrl.mOwner = this;

        _trVRoot = GetVisualRoot();
        if (_trVRoot.Find("shadow") is { } shadow)
        {
            mShadow = shadow.Get<PlayerShadow>();
            if (shadow.Below<Renderer>() is { Shared: { } material } renderer)
            {
                goOriShadow = renderer.Node;
                material.Queue = ShadowQueue;
            }
        }

        mAI ??= Node.Get<PlayerAI>();
        if (mAttBoxMgr == null && Node.Find("AttBoxM")?.Get<PlayerAttackBoxMgr>() is { } boxes)
        {
            mAttBoxMgr = boxes;
            boxes.mPlayer = this;
            boxes.DoStart();
        }
        mGrab ??= new(this);
        mGrab2 ??= new(this);
    }

    protected override void OnEnabled()
    {
        if (mModel.IsAlive() && mStateMgr != null)
            mModel.AnimationMainFirstPlay(mStateMgr.sCurAnmName, mStateMgr.fCurAnmFrame);
    }

    /// <summary>Makes what is still missing. The owner must be known.</summary>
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

        if (mActEffectMgr == null && Node.Find("v/EfManager") is { } effects)
        {
            mActEffectMgr = effects.Get<PlayerEffectMgr>();
            mActEffectMgr?.OnInit(this);
            if (mActEffectMgr != null && effects.Get<PlayerGhostMgr>() is { } ghosts)
            {
                mGhostMgr = ghosts;
                ghosts.mPlayer = this;
            }
        }

        if (!mOwner.mParamEx.bShowUIInfo)
            return;

        _CreateInfoBoard();
        UpdateInfoBoard();
    }

    /// <summary>The last step of every build.</summary>
    public virtual void OnPlayerBuildComplete()
    {
        if (mModel.IsAlive())
        {
            mModel.OnBuildComplete();
            float reference = ClientSettings.fRoleRingScaleRef;
            if (mShadow.IsAlive() && reference > 0)
                mShadow.Node.LocalScale = new(GetRadius() / reference);
        }
        mPlayerMtrlCtrl?.RebuildPartList();
        if (mOwner.mParamEx.bUseBoneSimulation)
            InitDynamicGroup();
        TakeRoleAttr();
        _InitStateMgr((int)ePlayerState.stand);
        _ApplyFaceChange(GetFace());
        _BuildPlayerSkillList();

        var pos = GetPos();
        if (mOwner.mParentMode?.mGameScene?.mSections is { } sections && sections.IsAlive())
        {
            nLastSceneSectionIndex = sections.FindSectionByPosRadius(pos.X, pos.Z, 0, -1);
            vLastSceneSectionPos = pos;
        }
        if (IsInScene)
            AddHitBox();
        _vLastGroundPos = pos;
        BuildScriptObjByRoleCls(cls);
    }

    internal void TakeRoleAttr()
    {
        if (mOwner.mGameRole is { } role)
            mAttr?.OverrideBattleAttr(RoleBattleAttr.FromGameAttr(role.MainAttr, role.RoleLvl));
    }

    void AddHitBox()
    {
        mHitBox = Node.Add<GameColliderBox>();
        mHitBox.DoInit(new() { sTag = "", compOwner = this });
        mHitBox.SetEnabled(true);
        SetDefaultHitBox();
    }

    public void SetDefaultHitBox()
    {
        if (!mModel.IsAlive() || !mHitBox.IsAlive())
            return;

        float r = GetRadius();
        mHitBox.SetMinMax(new(-r, 0, -r), new(r, mModel.fHeight, r));
    }

    /// <summary>Battle set-up happens in the build and at the start of the fight; the fight calls this on the first own hero.</summary>
    public virtual void InitForBattle(Battle btt) { }

    public virtual void _BuildPlayerSkillList() { }

    public virtual void _CreateInfoBoard() { }

    /// <summary>Bones that swing by themselves are named with a "_", so that no clip finds them.</summary>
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

    public virtual void _InitStateMgr(int st) => StartStates(AnimationGroup, st);

    void StartStates(int group, int state)
    {
        if (mStateMgr == null)
            return;

        mStateMgr.Start(PlayerDef.DEFAULT_EMPTYHAND_ACT, group, state);
        if (mModel.IsAlive())
            mModel.AnimationMainFirstPlay(mStateMgr.sCurAnmName, mStateMgr.fCurAnmFrame);
    }

    /// <summary>Roles without a script of their own share one.</summary>
    public void BuildScriptObjByRoleCls(int cls)
    {
        _CreateScriptObject($"Role{cls}");
        if (mScrObj == null)
            _CreateScriptObject("Role100");
    }

    /// <summary>The acts follow what the character holds: something picked up, another character, its own weapon, or nothing.</summary>
    public void RefreshStateMgr(int start_act)
    {
        int held =
            mWeaponDropable.IsAlive() ? mWeaponDropable.nActType
            : mGrab?.plGrabbing.IsAlive() == true ? PlayerDef.GRAB_PLAYER_ACTTYPE
            : mWeaponPerm.IsAlive() ? mWeaponPerm.nActType
            : 0;
        nCurActType_Cached = held != 0 ? held : BareHandClass;
        if (mModel.IsAlive())
            mModel.BuildPlayerAnimation();
        mStateMgr?.Start(PlayerDef.DEFAULT_EMPTYHAND_ACT, held != 0 ? held : AnimationGroup, start_act);
    }

    /// <summary>The model of that name; null, and a line in the log, when there is none.</summary>
    public static Node? FindModel(PlayerResMgr.eLoadType kind, string group, string name)
    {
        var found = PlayerResMgr.Cur?.LoadRes((int)kind, group, name, false)?.oResult;
        if (found != null && found is not Vorn.Node)
            LogMgr.LogError(LogMgr.LOG_DEVELOPER, "no modelfile loaded", true);
        return found as Vorn.Node;
    }

    /// <summary>Puts a copy of the model under that node.</summary>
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

    /// <summary>For scripts: the character goes on with another body.</summary>
    public void ChangeModel(string sModel)
    {
        if (mOwner == null || FindModel(PlayerResMgr.eLoadType.hero_model, sModel, sModel) is not { } template)
            return;

        if (mWeaponPerm.IsAlive())
            mWeaponPerm.UnbindFromPlayer();
        DestroyModel();
        PutOnModel(template, sModel, GetVisualRoot());
        if (mWeaponPerm.IsAlive())
            mWeaponPerm.BindToPlayer(this);
        mModel?.OnBuildComplete();
        mPlayerMtrlCtrl?.RebuildPartList();
    }

    /// <summary>Lets go of everything. Harmless when it was done before.</summary>
    public virtual void ReleaseSub()
    {
        mPlayerMtrlCtrl?.Destroy();
        mPlayerMtrlCtrl = null;
        if (mShadow.IsAlive())
            Engine.Destroy(mShadow.Node);
        mShadow = null;
        goOriShadow = goShadowEffect = null;
        DestroyInfoBoard();
        if (mAttBoxMgr.IsAlive())
            mAttBoxMgr.DoRelease();
        mAttBoxMgr = null;
        if (mHitBox.IsAlive())
            mHitBox.Release();
        mHitBox = null;
        mGrab?.Release();
        mGrab2?.Release();
        mUstateMgr?.RemoveAllQuiet();
        mTargetMgr?.ClearTarget();
        ReleasePermanentWeapon();
        DestroyModel();
        if (mActEffectMgr.IsAlive())
            mActEffectMgr.Release();
        mActEffectMgr = null;
        ReleaseEntity();
    }

    void DestroyModel()
    {
        if (mModel.IsAlive())
            Engine.Destroy(mModel.Node);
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
