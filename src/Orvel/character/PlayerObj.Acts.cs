using Vorn.Lua;

namespace Orvel;

// What a character can be told to do: acts, moves, weapons, grabs and AI.
public partial class PlayerObj
{
    const float CarrySeconds = 5;

    /// <summary>An AI name that begins with this names a <see cref="PlayerAISwitcher"/>.</summary>
    const string SwitcherPrefix = "pas/";

    /// <summary>The direction in which <see cref="UpdateActFreeMove"/> steers; zero for none.</summary>
    Vector2 actSteering;

    /// <summary>Whether a new act is allowed under this <see cref="ActOverride"/>; unknown values allow it.</summary>
    public bool CheckCanAct(int nOverridable) =>
        (ActOverride)nOverridable switch
        {
            ActOverride.WhenUnhurt => !IsGrabbed && !IsHurt,
            ActOverride.UnlessGrabbed => !IsGrabbed,
            ActOverride.OnlyWhenHurt => !IsGrabbed && IsHurt,
            _ => true,
        };

    /// <summary>Starts an act, if the <see cref="ActOverride"/> allows it.</summary>
    /// <returns>Whether it was allowed; true also when the character has no such act.</returns>
    public bool SetAction(int nActParam, int nOverridable = 0)
    {
        if (!CheckCanAct(nOverridable))
            return false;

        mStateMgr?.SetStateByParam(nActParam);
        return true;
    }

    /// <inheritdoc cref="SetAction(int, int)"/>
    [NotForScripts]
    public bool SetAction(int nActParam, ActOverride rule) => SetAction(nActParam, (int)rule);

    /// <summary>Starts the next skill of a slot. Unless forced, only when it is cooled down and allowed.</summary>
    public void InvokeSkillChain(int nChain, bool bForce)
    {
        if (mBattleSkills?.GetChainByIndex(nChain) is not { IsEmpty: false } chain)
            return;

        if (bForce)
            mBattleSkills.SkillChainStartSkillForce(chain);
        else if (chain.fCoolDownRemain <= 0)
            mBattleSkills.SkillChainStartSkill(chain);
    }

    /// <summary>Moves the character in addition to what its current act does.</summary>
    /// <param name="mtype">"Linear", "EaseOut" or "Shake".</param>
    /// <param name="dpos">From start to destination, in world space. For "Shake", how far to either side.</param>
    /// <param name="frame">How long it takes, in act frames.</param>
    public void StartScriptMotion(string mtype, Vector3 dpos, float frame) =>
        GetTimeLine()?.StartScriptMotion(mtype, dpos, frame);

    /// <inheritdoc cref="StartScriptMotion"/>
    public void StartScriptMotion_Synced(string mtype, Vector3 dpos, float frame) =>
        StartScriptMotion(mtype, dpos, frame);

    /// <summary>
    /// Steers an AI's character toward its target, if the current act asks for it by
    /// <see cref="PlayerActFreeMove.bAIHint"/>.
    /// </summary>
    public void UpdateActFreeMove()
    {
        EndActFreeMove();
        if (mInput == null || mTargetMgr == null || GetTimeLine()?.GetCurFreeMove() is not { bAIHint: true } free)
            return;

        mInput.SteerTo(default);
        var target = mTargetMgr.GetDefaultTarget();
        if (!target.IsAlive() && free.bAIHint_EnsureTarget)
            target = mTargetMgr.ScanTarget(GetPos(), free.fAIHint_RangeMax, "nearest", null);
        if (!target.IsAlive())
            return;

        var way = target.GetPos() - GetPos();
        float length = way.Length();
        if (length <= 0 || length < free.fAIHint_RangeMin || length > free.fAIHint_RangeMax)
            return;

        actSteering = new(way.X / length, way.Z / length);
        mInput.mfDirXOuter = actSteering.X;
        mInput.mfDirZOuter = actSteering.Y;
    }

    /// <summary>Stops the character if the act has steered it, and nothing else has steered it since.</summary>
    void EndActFreeMove()
    {
        if (mInput != null && actSteering == new Vector2(mInput.mfDirXOuter, mInput.mfDirZOuter))
            mInput.SteerTo(default);
        actSteering = default;
    }

    /// <summary>Adds a displacement, in world space, to the next motion step.</summary>
    public void AddMove(Vector3 v)
    {
        if (mCharCtrl.IsAlive())
            mCharCtrl.AddMove(v);
        else
            SetPos(GetPos() + v);
    }

    /// <summary>Adds to the velocity, in metres a second.</summary>
    public void AddVelocity(Vector3 vForce)
    {
        if (mCharCtrl.IsAlive())
            mCharCtrl.AddVelocity(vForce);
    }

    /// <summary>Stops the body and drops the moves that were still to be made.</summary>
    public void ClearVelocity()
    {
        if (mCharCtrl.IsAlive())
            mCharCtrl.Reset();
    }

    /// <summary>
    /// Moves the character at once, as far as walls allow, so that one of its tag points comes to that position.
    /// </summary>
    public void MatchPosWithBindTag(Vector3 pos, string sBindTag)
    {
        if (!mModel.IsAlive() || !mCharCtrl.IsAlive() || mModel.GetTagPointByName(sBindTag) is not { } point)
            return;

        mCharCtrl.AddMoveImmediate(pos - point.Node.Position, bAutoCheckGround: true);
    }

    /// <summary>
    /// Call after a jump in position. Scarves and tails still trail behind and swing, but less than without this call.
    /// </summary>
    public void FitDynamicGroupOnTeleport() => mDynGroup.OnTeleport();

    /// <summary>Switches a <see cref="Solid"/> on or off. Its node can be anywhere below the character.</summary>
    public void SetHitCollider(string sChildName, bool bEnable)
    {
        if (string.IsNullOrEmpty(sChildName))
            return;

        if (GameUtils.FindChildRecursive(Node, sChildName)?.Get<Solid>() is { } solid)
            solid.Active = bEnable;
    }

    /// <summary>Does nothing: <see cref="OnUpdateLogic"/> applies the bounds of the sections.</summary>
    public void RestrictPosInSections() { }

    /// <summary>Switches hit boxes on or off by name. Only <see cref="NPCObj"/> supports this.</summary>
    public virtual void SetHitBoxEnable(string name, bool bEnable) { }

    /// <summary>Replaces the character's own weapon, and puts the character into the standing state.</summary>
    /// <param name="wpnobj">Null changes nothing.</param>
    /// <param name="bCheckActChanged">
    /// Whether to rebuild the Lua object and the skills if the act class changes.
    /// </param>
    public void SetPermanentWeapon(WeaponObj? wpnobj, bool bCheckActChanged)
    {
        if (!wpnobj.IsAlive())
            return;

        int classBefore = cls;
        TakeFromHolder(wpnobj);
        ReleasePermanentWeapon();
        mWeaponPerm = wpnobj;
        wpnobj.BindToPlayer(this);
        RefreshStateMgr((int)ePlayerState.stand);
        if (!bCheckActChanged || cls == classBefore)
            return;

        BuildScriptObjByRoleCls(cls);
        mBattleSkills?.BuildNonItemSkillChain();
    }

    /// <summary>
    /// Destroys the character's own weapon. The character keeps the weapon's acts until <see cref="RefreshStateMgr"/>.
    /// </summary>
    public void ReleasePermanentWeapon()
    {
        if (mWeaponPerm.IsAlive())
            mWeaponPerm.Release();
        mWeaponPerm = null;
    }

    /// <summary>Takes up a weapon. Before that, lets go of a picked-up weapon or a carried character.</summary>
    public void PickWeapon(WeaponObj? wpnobj)
    {
        if (!wpnobj.IsAlive())
            return;

        TakeFromHolder(wpnobj);
        DropWeapon();
        if (IsCarrying)
            DoGrabEnd();
        mWeaponDropable = wpnobj;
        wpnobj.BindToPlayer(this);
        RefreshStateMgr((int)ePlayerState.stand);
    }

    /// <summary>Takes the weapon out of the hands of the character that holds it, if there is one.</summary>
    static void TakeFromHolder(WeaponObj weapon)
    {
        if (weapon.mOwner is not { } holder || !holder.IsAlive())
            return;

        if (holder.mWeaponDropable == weapon)
            holder.DropWeapon();
        if (holder.mWeaponPerm != weapon)
            return;

        holder.mWeaponPerm = null;
        weapon.UnbindFromPlayer();
        holder.RefreshStateMgr((int)ePlayerState.none);
    }

    /// <summary>Lets go of the picked-up weapon; the current act plays on.</summary>
    /// <returns>The weapon, which now lies in the scene; null when it held none.</returns>
    public WeaponObj? DropWeapon()
    {
        var dropped = mWeaponDropable;
        mWeaponDropable = null;
        if (!dropped.IsAlive())
            return null;

        RefreshStateMgr((int)ePlayerState.none);
        dropped.UnbindFromPlayer();
        return dropped;
    }

    /// <summary>
    /// Lifts another character and carries it. A character that was carried before is put down. If somebody else
    /// carries or holds the new one, that character lets go. The carrier then plays the acts for carrying, unless it
    /// holds a picked-up weapon.
    /// </summary>
    public void DoGrab(PlayerObj plTarg, FunctionParamSet? fps)
    {
        if (mGrab == null || !plTarg.IsAlive())
            return;

        if (IsCarrying && mGrab.plGrabbing != plTarg)
            DoGrabEnd();
        if (plTarg.mGrab?.plGrabBy is { } carrier && carrier.IsAlive() && carrier != this)
            carrier.DoGrabEnd();
        if (plTarg.mGrab2?.plActGrabbed is { } holder && holder != this)
            holder.mGrab2?.GrabDeLink(plTarg);
        mGrab.plGrabbing = plTarg;
        RefreshStateMgr((int)ePlayerState.stand);
        if (plTarg.mGrab != null)
            plTarg.mGrab.plGrabBy = this;
        plTarg.SetAction(ActIds.Carried, ActOverride.Always);
        plTarg.mUstateMgr?.AddUstate(UstateIds.Carried, CarrySeconds, 1, 1, this, null);
    }

    /// <summary>
    /// Puts down the carried character. The carrier then uses the acts of its weapon again or, without a weapon, the
    /// acts for empty hands.
    /// </summary>
    public void DoGrabEnd()
    {
        if (mGrab == null)
            return;

        if (mGrab.plGrabbing is { } carried && carried.IsAlive())
        {
            carried.SetAction(ActIds.PutDown, ActOverride.Always);
            carried.mGrab?.GrabByOtherEnd();
            carried.SetFaceForce(PlayerDef.NegativeFace(GetFace()));
            carried.ClearVelocity();
        }
        mGrab.GrabEnd(null);
        RefreshStateMgr((int)ePlayerState.none);
    }

    /// <summary>Starts the AI named by <see cref="sDefaultAIName"/>.</summary>
    public void StartAIDefault() => StartAI(sDefaultAIName);

    /// <summary>
    /// Ends every AI of the character, then starts another. An active <see cref="PlayerAISwitcher"/> stays, and may
    /// replace the new AI. Does nothing while the character is inactive.
    /// </summary>
    /// <param name="sAIName">
    /// A name that <see cref="PlayerAI.Create"/> knows, or "pas/" and the name of a switcher; empty starts none.
    /// </param>
    public void StartAI(string sAIName)
    {
        if (!IsLive)
            return;

        // Another AI ends the one that the stage has lent. The AI that walks the character to a point does not: after
        // the walk, the former AI starts again.
        if (sAIName != BLLInstruction_AIMove.WalkingAI && sAIName != mLentAI.ValueOr(""))
            mLentAI.Release(null);
        DestroyAllAI();
        if (string.IsNullOrEmpty(sAIName))
            return;

        if (sAIName.StartsWith(SwitcherPrefix, StringComparison.Ordinal))
        {
            if (sAIName.Length > SwitcherPrefix.Length)
                StartAISwitcher(sAIName[SwitcherPrefix.Length..], null);
            return;
        }
        if (PlayerAI.Create(this, sAIName) is not { } started)
            return;

        mAI = started;
        started.mPlayer = this;
        started.Active = true;
        started.StartAI();
    }

    void DestroyAllAI()
    {
        var running = new List<PlayerAI>();
        Node.GetAll(running);
        foreach (var ai in running)
        {
            ai.Release();
            Engine.Destroy(ai);
        }
        mAI = null;
    }

    /// <summary>Lets the <see cref="PlayerAISwitcher"/> of that name choose the character's AI from now on.</summary>
    public void StartAISwitcher(string name, object? fps)
    {
        mAISwitcher ??= new(this);
        mAISwitcher.Start(name, FunctionParamSet.AutoConvertFrom(fps));
    }

    /// <summary>Switches AI and switcher off, and gives the player's own hero back to the screen's controls.</summary>
    public void StopAI()
    {
        mLentAI.Release(null);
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
