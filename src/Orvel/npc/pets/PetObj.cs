namespace Orvel;

/// <summary>
/// The pet of a hero: it follows him, and acts for him in states that are described frame by frame. Scripts make it,
/// with its model, and assign it to <see cref="PlayerObj.mTechBall"/>; its owner then steps it.
/// </summary>
public sealed class PetObj : GameSceneEntity
{
    // The states that behave in their own way; all others are attacks.
    public const int PET_STATE_IDLE = 100;
    public const int PET_STATE_MOVE = 110;
    public const int PET_STATE_POSE = 120;

    /// <summary>What the current state asks for in this step.</summary>
    public sealed class StateAttr
    {
        public bool bHide;

        public void Reset() => bHide = false;
    }

    public int mID;
    public PlayerObj? mOwner;
    public PetModel? mModel;

    [NotData]
    public PetAI? mAI;

    /// <summary>The skill item to which the pet belongs.</summary>
    [NotData]
    public SkillItem? mItem;

    [NotData]
    public PlayerTargetMgr? mTargetMgr;

    [NotData]
    public PetEffectMgr? mEffMgr;
    public readonly StateAttr mStateAttr = new();
    public readonly PetObjMotion mMotion = new();
    public Vector3 vOriScale;
    public readonly List<PetState> lstState = [];

    [NotData]
    public PetState? mCurState;

    [NotData]
    public Vector3 _vDMove;

    public PetConf? mConf { get; private set; }

    /// <summary>The owner's mode, or the current one if the pet has no owner.</summary>
    internal override GameMode? Mode => mOwner.IsAlive() ? mOwner.Mode : base.Mode;

    public void Init(SkillItem? item, PlayerObj? owner)
    {
        mOwner = owner;
        mItem = item;
        mConf = item == null ? null : PetConfMgr.Instance.GetPetConf(item.idx);
        mEffMgr ??= new(this);
        lstState.Clear();
        mCurState = null;
        mStateAttr.Reset();
        _ReleaseScriptObject();
        if (mConf != null)
        {
            _CreateScriptObject($"Pet{mConf.id}");
            foreach (var conf in mConf.lstStateConf)
                lstState.Add(_NewState(conf));
            SetState(PET_STATE_IDLE);
        }
        mAI = new(this);
        if (!owner.IsAlive())
            return;

        SetPos(owner.GetPos());
        mTargetMgr ??= new(owner);
    }

    PetState _NewState(PetStateConf conf) =>
        conf.idx switch
        {
            PET_STATE_IDLE => new PetState_Stand(this, conf),
            PET_STATE_MOVE => new PetState_Move(this, conf),
            PET_STATE_POSE => new PetState(this, conf),
            _ => new PetState_Attack(this, conf),
        };

    /// <summary>
    /// Starts a state, or restarts the current one. False if the pet does not have that state; the current one then
    /// continues.
    /// </summary>
    public bool SetState(int id)
    {
        for (int i = 0; i < lstState.Count; i++)
        {
            var state = lstState[i];
            if (state.mConf.idx != id)
                continue;

            mCurState = state;
            state.Start();
            if (state.mConf.stickground)
                _SetPosOnGround(GetPos());
            return true;
        }
        return false;
    }

    internal void _SetPosOnGround(Vector3 pos)
    {
        GameSceneEnvironment.SnapToGround(ref pos);
        SetPos(pos);
    }

    public void DoUpdateLogic(float dt)
    {
        mStateAttr.Reset();
        mCurState?.DoUpdate(dt);
        if (!IsLive)
            return;

        if (!mMotion.IsEnded && mMotion.DoUpdateMotion(PlayerDef.PLAYER_ANM_FPS * dt, out _vDMove))
            SetPos(GetPos() + _vDMove);
        mTargetMgr?.ValidateTarget(dt);
    }

    public void DoUpdateVisual(float dt)
    {
        if (!IsLive)
            return;

        if (mModel.IsAlive())
            mModel.Node.Active = !mStateAttr.bHide;
        mEffMgr?.DoUpdate(dt);
    }

    /// <summary>Plays the teleport effect, and has the pet's script start the skill.</summary>
    public void TriggerSkillStart()
    {
        if (mItem == null || mConf == null)
            return;

        PlayTeleportEffect();
        mScrObj?.CallMember("StartSkill", ScriptUtils.GetParams0());
    }

    public void PlayTeleportEffect()
    {
        if (GetTagBone("Pelvis") is not { } tag)
            return;

        GameContext.curGameMode?.SpawnPubEffectRotOrFace(
            "common/PetTeleport",
            tag.Node.Position,
            0,
            Num.Euler(new(0, fFaceDir, 0))
        );
    }

    public EfAct? SpawnEffect(string res, string bone) => mEffMgr?.SpawnEffect(res, bone);

    public ModelTagPoint? GetTagBone(string tag) => mModel.IsAlive() ? mModel.GetTagPointByName(tag) : null;

    /// <summary>Carries the pet to a point of the world in this many act frames.</summary>
    public void StartMotion(float x, float y, float z, float frames) => mMotion.Init(this, x, y, z, frames);

    /// <summary>
    /// Calls a function of the Lua table PetPub, which all pets share, if the module is "pub". Otherwise calls a member
    /// of the pet's own Lua object.
    /// </summary>
    public void CallScript(string module, string function, FunctionParamSet? parameters)
    {
        if (module == "pub")
            ScriptMgr.Instance.ScriptStaticCall("PetPub." + function, ScriptUtils.GetParams2(this, parameters));
        else
            mScrObj?.CallMember(function, ScriptUtils.GetParams1(parameters));
    }

    public void SetActive(bool active) => Node.Active = active;

    /// <summary>
    /// Only stores the heading: neither the node nor the model turns. The pet shoots in the direction of its node.
    /// </summary>
    public override bool SetFace(float face)
    {
        if (fFaceDir == face)
            return true;

        fFaceDir = face;
        return mModel.IsAlive();
    }

    public void Release()
    {
        _ReleaseScriptObject();
        mTargetMgr = null;
    }

    /// <summary>Does nothing: scripts make the model.</summary>
    public void _BuildModel() { }
}
