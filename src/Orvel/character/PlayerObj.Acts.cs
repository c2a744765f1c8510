namespace Orvel;

// What a character can be told to do: acts, moves, weapons, grabs and AI.
public partial class PlayerObj
{
    const int GrabbedAct = 351;
    const int LetGoAct = 171;
    const int GrabbedUstate = 5201;

    /// <summary>
    /// 0: only when nothing befalls the character; 1: unless it is held; 3: only when something befalls it and it is not held;
    /// any other value: always.
    /// </summary>
    public bool CheckCanAct(int nOverridable)
    {
        bool held = mGrab2?.IsBeingGrabbed() == true;
        return nOverridable switch
        {
            0 => !held && !PlayerDef.IsPassiveState(GetState()),
            1 => !held,
            3 => !held && PlayerDef.IsPassiveState(GetState()),
            _ => true,
        };
    }

    /// <summary>Whether the act was allowed, not whether there is such an act.</summary>
    public bool SetAction(int nActParam, int nOverridable)
    {
        if (!CheckCanAct(nOverridable))
            return false;

        mStateMgr?.SetStateByParam(nActParam);
        return true;
    }

    public void InvokeSkillChain(int nChain, bool bForce)
    {
        if (mBattleSkills?.GetChainByIndex(nChain) is not { IsEmpty: false } chain)
            return;

        if (bForce)
            mBattleSkills.SkillChainStartSkillForce(chain);
        else if (chain.fCoolDownRemain <= 0)
            mBattleSkills.SkillChainStartSkill(chain);
    }

    public void StartScriptMotion(string mtype, Vector3 dpos, float frame) =>
        GetTimeLine()?.StartScriptMotion(mtype, dpos, frame);

    public void StartScriptMotion_Synced(string mtype, Vector3 dpos, float frame) =>
        StartScriptMotion(mtype, dpos, frame);

    /// <summary>An AI that attacks steers toward its target as far as the act allows and hints.</summary>
    public void UpdateActFreeMove()
    {
        if (mInput == null || mTargetMgr == null || GetTimeLine()?.GetCurFreeMove() is not { bAIHint: true } free)
            return;

        mInput.mfDirXOuter = mInput.mfDirZOuter = 0;
        var target = mTargetMgr.GetDefaultTarget();
        if (!target.IsAlive() && free.bAIHint_EnsureTarget)
            target = mTargetMgr.ScanTarget(GetPos(), free.fAIHint_RangeMax, "nearest", null);
        if (!target.IsAlive())
            return;

        var way = target.GetPos() - GetPos();
        float length = way.Length();
        if (length <= 0 || length < free.fAIHint_RangeMin || length > free.fAIHint_RangeMax)
            return;

        mInput.mfDirXOuter = way.X / length;
        mInput.mfDirZOuter = way.Z / length;
    }

    public void AddMove(Vector3 v)
    {
        if (mCharCtrl.IsAlive())
            mCharCtrl.AddMove(v);
        else
            SetPos(GetPos() + v);
    }

    public void AddVelocity(Vector3 vForce)
    {
        if (mCharCtrl.IsAlive())
            mCharCtrl.AddVelocity(vForce);
    }

    public void ClearVelocity()
    {
        if (mCharCtrl.IsAlive())
            mCharCtrl.Reset();
    }

    /// <summary>For scripts: moves the character so that its tag point comes to lie on the place.</summary>
    public void MatchPosWithBindTag(Vector3 pos, string sBindTag)
    {
        if (!mModel.IsAlive() || !mCharCtrl.IsAlive() || mModel.GetTagPointByName(sBindTag) is not { } point)
            return;

        mCharCtrl.AddMoveImmediate(pos - point.Node.Position, true);
    }

    public void FitDynamicGroupOnTeleport() => mDynGroup.OnTeleport();

    public void SetHitCollider(string sChildName, bool bEnable)
    {
        if (string.IsNullOrEmpty(sChildName))
            return;

        if (GameUtils.FindChildRecursive(Node, sChildName)?.Get<Solid>() is { } solid)
            solid.Active = bEnable;
    }

    // The section step of each frame keeps characters in; only NPCs have more than one hit box.
    public void RestrictPosInSections() { }

    public virtual void SetHitBoxEnable(string name, bool bEnable) { }

    public void SetPermanentWeapon(WeaponObj? wpnobj, bool bCheckActChanged)
    {
        if (!wpnobj.IsAlive())
            return;

        int before = cls;
        ReleasePermanentWeapon();
        mWeaponPerm = wpnobj;
        wpnobj.BindToPlayer(this);
        RefreshStateMgr((int)ePlayerState.stand);
        if (!bCheckActChanged || cls == before)
            return;

        BuildScriptObjByRoleCls(cls);
        mBattleSkills?.BuildNonItemSkillChain();
    }

    public void ReleasePermanentWeapon()
    {
        if (mWeaponPerm.IsAlive())
            mWeaponPerm.Release();
        mWeaponPerm = null;
    }

    public void PickWeapon(WeaponObj? wpnobj)
    {
        if (!wpnobj.IsAlive())
            return;

        DropWeapon();
        if (mGrab?.plGrabbing.IsAlive() == true)
            DoGrabEnd();
        mWeaponDropable = wpnobj;
        wpnobj.BindToPlayer(this);
        RefreshStateMgr((int)ePlayerState.stand);
    }

    public WeaponObj? DropWeapon()
    {
        var dropped = mWeaponDropable;
        mWeaponDropable = null;
        if (!dropped.IsAlive())
            return null;

        RefreshStateMgr(0);
        dropped.UnbindFromPlayer();
        return dropped;
    }

    public void DoGrab(PlayerObj plTarg, FunctionParamSet? fps)
    {
        if (mGrab == null || !plTarg.IsAlive())
            return;

        mGrab.plGrabbing = plTarg;
        RefreshStateMgr((int)ePlayerState.stand);
        if (plTarg.mGrab != null)
            plTarg.mGrab.plGrabBy = this;
        plTarg.SetAction(GrabbedAct, 2);
        plTarg.mUstateMgr?.AddUstate(GrabbedUstate, 5, 1, 1, this, null);
    }

    public void DoGrabEnd()
    {
        if (mGrab == null)
            return;

        if (mGrab.plGrabbing is { } held && held.IsAlive())
        {
            held.SetAction(LetGoAct, 2);
            held.mGrab?.GrabByOtherEnd();
            held.SetFaceForce(PlayerDef.NegativeFace(GetFace()));
            held.ClearVelocity();
        }
        mGrab.GrabEnd(null);
        RefreshStateMgr(0);
    }

    public void StartAIDefault() => StartAI(sDefaultAIName);

    /// <summary>Ends every AI of the character, then starts the one of that name; none for an empty name.</summary>
    public void StartAI(string sAIName)
    {
        if (!IsLive)
            return;

        var running = new List<PlayerAI>();
        Node.GetAll(running);
        foreach (var ai in running)
        {
            ai.Release();
            Engine.Destroy(ai);
        }
        mAI = null;
        if (string.IsNullOrEmpty(sAIName))
            return;

        const string switched = "pas/";
        if (sAIName.StartsWith(switched, StringComparison.Ordinal))
        {
            if (sAIName.Length > switched.Length)
                StartAISwitcher(sAIName[switched.Length..], null);
            return;
        }
        if (PlayerAI.Create(this, sAIName) is not { } started)
            return;

        mAI = started;
        started.mPlayer = this;
        started.Active = true;
        started.StartAI();
    }

    public void StartAISwitcher(string name, object? fps)
    {
        mAISwitcher ??= new(this);
        mAISwitcher.Start(name, FunctionParamSet.AutoConvertFrom(fps));
    }

    public void StopAI()
    {
        if (mAI.IsAlive())
            mAI.Active = false;
        if (mAISwitcher != null)
            mAISwitcher.bActive = false;
        mInput?.ClearOnce();
        if (mInput is PlayerInput_Self touch)
            touch.bEnableUIInput = IsSelf();
        mTargetMgr?.ClearTarget();
    }
}
