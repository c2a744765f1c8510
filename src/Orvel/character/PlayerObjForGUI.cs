namespace Orvel;

/// <summary>A figure shown by a screen: it has only what it takes to play acts, and plays them by itself.</summary>
public sealed class PlayerObjForGUI : PlayerObj
{
    /// <summary>Factor on the speed of its acts; effects run at full speed.</summary>
    public float fUpdateTimeScale = 1;

    public override bool IsInScene => false;
    public override int AnimationGroup =>
        mOwner is NPCWithHeroModel ? mOwner.RoleCls
        : PlayerDef.IsMainRoleClass(cls) ? cls
        : cls / 10;

    protected override void OnCreated()
    {
        base.OnCreated();
        SetVar("IsGUI", 1);
    }

    public override void InitComponents()
    {
        if (mOwner.mGameRole is { } role)
            nCurActType_Cached = role.RoleCls;
        mStateMgr ??= new(this);
        mAttr ??= new(this);
        if (mPlayerMtrlCtrl == null)
        {
            mPlayerMtrlCtrl = new(this);
            mPlayerMtrlCtrl.mMInput.RegisterDefaultGUIInput();
        }
        if (mActEffectMgr == null && Node.Below<PlayerEffectMgr>() is { } effects)
        {
            mActEffectMgr = effects;
            effects.OnInit(this);
        }
        mUstateMgr ??= new(this);
        TakeRoleAttr();
        mAttr.SetHPToMax();
    }

    protected override void OnStep() => OnUpdate(Clock.Delta);

    public override void OnUpdate(float fTime)
    {
        if (mStateMgr is not { } states)
            return;

        states.UpdateFrame(fUpdateTimeScale * fTime);
        mPlayerMtrlCtrl?.Update(fTime);
        if (mActEffectMgr.IsAlive())
            mActEffectMgr.OnUpdate(fTime);
        _UpdateModelAnimation(fTime);
        if (mModel.IsAlive() && mModel.mRootMotion.IsAlive())
            mModel.mRootMotion.UpdateFrame(states.sCurAnmName, states.fCurAnmFrame);
        if (states.mStateMgrBattleAttr.dynbone_simulation)
            mDynGroup.DoUpdate(fTime);
        if (mTechBall.IsAlive() && mTechBall.Node.IsLive)
            mTechBall.DoUpdateLogic(fTime);
    }

    /// <summary>Does nothing: a figure's states concern no battle and no script.</summary>
    public override void OnPlayerStateChange(PlayerStateStartParam stold, PlayerStateStartParam stnew) { }

    /// <summary>
    /// <see cref="CompleteFigure"/> under the name by which scripts know it. A call through a <see cref="PlayerObj"/>
    /// reference runs the method of the base class instead.
    /// </summary>
    public new void OnPlayerBuildComplete() => CompleteFigure();

    /// <summary>
    /// Starts the materials, the acts and the script of the figure. Call it after giving the figure its parent.
    /// </summary>
    public void CompleteFigure()
    {
        mPlayerMtrlCtrl?.Start();
        if (mOwner.mParamEx.bUseBoneSimulation)
            InitDynamicGroup();
        _InitStateMgr((int)ePlayerState.stand);
        BuildScriptObjByRoleCls(cls);
    }
}
