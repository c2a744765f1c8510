namespace Orvel;

/// <summary>
/// A weapon: held by a character, lying in the scene, or flying. A held weapon follows the acts of its holder; any
/// other one runs states of its own.
/// </summary>
public sealed partial class WeaponObj : GameSceneEntity
{
    /// <summary>Who holds it; null while it lies or flies.</summary>
    public PlayerObj? mOwner;

    public WeaponModel? mModel;
    public WeaponCharCtrl? mCharCtrl;
    public WeaponMaterialControl? mMtrlCtrl;

    /// <summary>Its states from "WeaponAct"; null when its act class has none.</summary>
    public WeaponActConfGroup? mActConf;

    public readonly List<WeaponState> lstState = [];
    public WeaponState? _CurState;

    /// <summary>The id of its states, and the act group that its holder plays.</summary>
    public int nActType;

    public bool bUseStateMgr;

    /// <summary>True for a weapon that a stage has laid down. The client does not read it.</summary>
    public bool bHitDrop;

    /// <summary>How many uses are left; only scripts spend and check them.</summary>
    public int nAmmo = 99999999;

    public override eGameSceneEntityType EntityType => eGameSceneEntityType.weapon;

    /// <summary>The mode of its holder; without a holder the current one.</summary>
    internal override GameMode? Mode => mOwner.IsAlive() ? mOwner.Mode : base.Mode;

    protected override void OnCreated()
    {
        mCharCtrl ??= Node.Get<WeaponCharCtrl>();
        if (mCharCtrl.IsAlive())
            mCharCtrl.mOwner = this;
    }

    /// <summary>
    /// Builds the model and the states, and enters the idle state. Called once, by the mode that makes the weapon.
    /// </summary>
    public void Init(string sRes, int nActType)
    {
        this.nActType = nActType;
        BuildWeaponModel(sRes, nActType);
        mMtrlCtrl = new(this);
        mMtrlCtrl.RebuildPartList();
        mActConf = WeaponActConfMgr.Instance.GetActConf(nActType);
        bUseStateMgr = mActConf != null;
        _BuildStates();
        SetState(WeaponDef.STATE_IDLE);
    }

    public WeaponModel? BuildWeaponModel(string sRes, int nActType)
    {
        if (string.IsNullOrEmpty(sRes))
            return null;
        if (Node.Spawn(PlayerObj.FindModel(PlayerResMgr.eLoadType.weapon, sRes, sRes), Node) is not { } made)
            return null;

        mModel = made.Get<WeaponModel>() ?? made.Add<WeaponModel>()!;
        mModel.DoInit(GameModelStartParams.ForPlay(Node));
        return mModel;
    }

    public void _BuildStates()
    {
        lstState.Clear();
        if (mActConf == null)
            return;

        _CreateScriptObject($"Weapon{mActConf.id}");
        foreach (var conf in mActConf.lstStateConf)
        {
            WeaponState? state = conf.idx switch
            {
                WeaponDef.STATE_IDLE => new WeaponState_Idle(this, conf),
                WeaponDef.STATE_HOLD => new WeaponState_Hold(this, conf),
                WeaponDef.STATE_THROW => new WeaponState_Throw(this, conf),
                _ => null,
            };
            if (state != null)
                lstState.Add(state);
        }
    }

    /// <summary>
    /// Enters one of the states of <see cref="WeaponDef"/>. If the weapon lacks that state, enters the last one in
    /// <see cref="lstState"/>. False if the weapon has no states at all.
    /// </summary>
    public bool SetState(int nState)
    {
        if (lstState.Count == 0)
            return false;

        _CurState = lstState.Find(state => state.mConf.idx == nState) ?? lstState[^1];
        _CurState.Start();
        return true;
    }

    /// <summary>The number of its state; 0 without states.</summary>
    public int GetAction() => _CurState?.mConf.idx ?? 0;

    public void BindToPlayer(PlayerObj? plo)
    {
        mOwner = plo;
        if (!plo.IsAlive() || !mModel.IsAlive())
            return;

        Node.MoveUnder(plo.GetVisualRoot(), false);
        Node.LocalPosition = default;
        Node.LocalRotation = Quaternion.Identity;
        Node.LocalScale = Vector3.One;
        mModel.BindToBone(plo);
        if (mCharCtrl.IsAlive())
            mCharCtrl.Reset();
        SetState(WeaponDef.STATE_HOLD);
        mMtrlCtrl?.Update(0); // ends its pulse: from now on, nothing updates its look
    }

    public void UnbindFromPlayer()
    {
        mOwner = null;
        if (!mModel.IsAlive())
            return;

        Node.MoveUnder(null, true);
        mModel.Node.MoveUnder(Node, false);
        mModel.Node.LocalPosition = default;
        mModel.Node.LocalRotation = Quaternion.Identity;
        mModel.Unbind();
        foreach (var part in mModel.arPart)
            if (part.mRend.IsAlive())
                part.mRend.Active = true; // its holder may have been hidden
        if (mCharCtrl.IsAlive())
            mCharCtrl.Reset();
        SetState(WeaponDef.STATE_IDLE);
    }

    /// <summary>Steps its motion, state and materials; does nothing while a character holds the weapon.</summary>
    public void DoUpdate(float fTime)
    {
        if (mOwner.IsAlive())
            return;

        if (mCharCtrl.IsAlive())
            mCharCtrl.DoUpdate(fTime);
        _CurState?.DoUpdate(fTime);
        mMtrlCtrl?.Update(fTime);
    }

    public void ShowParts() => SetHidden(false);

    public void HideParts() => SetHidden(true);

    void SetHidden(bool hide)
    {
        if (!mModel.IsAlive())
            return;

        foreach (var part in mModel.arPart)
            part.bHide = hide;
    }

    public int GetAmmo() => nAmmo;

    public void UseAmmo(int delta) => nAmmo -= delta;

    /// <summary>Calls "WeaponPub." + function for the module "pub", else a member of its own script.</summary>
    public void CallScript(string sModule, string sFunc, FunctionParamSet? fps)
    {
        if (sModule == "pub")
            ScriptMgr.Instance.ScriptStaticCall("WeaponPub." + sFunc, ScriptUtils.GetParams2(this, fps));
        else
            ScriptCallMember(sFunc, ScriptUtils.GetParams1(fps));
    }

    /// <summary>Does nothing; kept for scripts that may call it.</summary>
    public void NotifyWallRebound(in MoveHit hit) { }

    public void Release()
    {
        if (mModel.IsAlive())
            mModel.Release();
        ReleaseEntity();
        Engine.Destroy(Node);
    }
}
