using Vorn.Lua;

namespace Orvel;

// What others may ask of a character, and its small setters.
public partial class PlayerObj
{
    /// <summary>The lowest result of <see cref="GetCollideMass"/>, whatever ustates subtract.</summary>
    protected const float LeastCollideMass = 0.1f;

    /// <summary>Hit effects are scattered over this fraction of the height that attack box and hit box share.</summary>
    const float HitHeightSpread = 0.7f;

    public override eGameSceneEntityType EntityType => eGameSceneEntityType.player;

    /// <summary>Whether the character has no HP left; also true once it has no attributes any more.</summary>
    public virtual bool IsHPZero => mAttr == null || mAttr.GetHP() <= 0;

    /// <summary>In a passive state: staggering, flying, lying, getting up, carried or dead.</summary>
    bool IsHurt => PlayerDef.IsPassiveState(GetState());
    bool IsGrabbed => mGrab2?.IsBeingGrabbed() == true;
    bool IsCarrying => mGrab != null && mGrab.plGrabbing.IsAlive();
    bool CanTurnItself => !IsHurt && mAttr is not { bFixFace: true };

    public override string ToString() => $"Player:{mOwner?.DisplayName},({mOwner?.lID})";

    /// <summary>The id of its <see cref="Player"/>, which stays the same when the character is rebuilt.</summary>
    public virtual long GetID() => mOwner.lID;

    public GameRole? GetRole() => mOwner.mGameRole;

    /// <summary>Whether this is an NPC. False for a <see cref="SceneObj"/> and an <see cref="NPCHidden"/>.</summary>
    public virtual bool IsNPC() => false;

    /// <summary>Whether another character has summoned this one.</summary>
    public bool IsSummoned() => lSummonerID != 0;

    /// <summary>Whether this is the hero that the player steers.</summary>
    public bool IsSelf()
    {
        var self = GameContext.curGameMode?.GetSelfPlayer();
        return self.IsAlive() && self.GetID() == GetID();
    }

    /// <summary>The name to show; empty without one.</summary>
    public virtual string GetName() => "";

    /// <summary>Whether the character still takes part. A dead hero does; see <see cref="IsValidTarget"/>.</summary>
    public override bool IsValid() => base.IsValid() && mOwner is { bRemoveFromMainLogic: false };

    /// <summary>
    /// Whether the character can be found as a target: it takes part, has HP, and is not set to be ignored.
    /// </summary>
    public override bool IsValidTarget()
    {
        bool ignored = mAttr is { bTargetIgnore: true } || mUstateMgr?.mUstateAttr is { bTargetIgnored: true };
        return IsValid() && !IsHPZero && !ignored;
    }

    /// <summary>
    /// Sets the team. When the team changes, the character forgets its targets, and is no longer a target of others.
    /// </summary>
    public override void SetTeam(int tm, bool bIsTemporeryTeam)
    {
        int before = nTeam;
        base.SetTeam(tm, bIsTemporeryTeam);
        if (nTeam == before)
            return;

        mTargetMgr?.ClearTarget();
        if (Battle is { } battle)
            foreach (var other in battle.Characters)
                other.mTargetMgr?.LeavePlaceOf(this);
        if (mInfoBoard.IsAlive())
            mInfoBoard.RefreshBaseinfo(); // the colour of the life bar tells friend from foe
    }

    /// <summary>
    /// Turns the character to a face in degrees. False, without a turn, if its face is fixed or another character holds
    /// it.
    /// </summary>
    public override bool SetFace(float face)
    {
        if (mAttr is { bFixFace: true } || IsGrabbed)
            return false;

        if (face != fFaceDir)
            SetFaceForce(face);
        return true;
    }

    /// <summary>Turns the character without the checks of <see cref="SetFace"/>.</summary>
    public void SetFaceForce(float fFace)
    {
        fFaceDir = fFace;
        _ApplyFaceChange(fFace);
    }

    /// <summary>Rotates the node to this heading, in degrees.</summary>
    public virtual void _ApplyFaceChange(float f) => Node.LocalEuler = new(0, f, 0);

    /// <summary>
    /// Turns to another character. False if that one is null or destroyed, or if this one is hurt or has a fixed face.
    /// </summary>
    public bool SetFaceToPlayer(PlayerObj? plFaceTo) => CanTurnItself && SetFaceToEntity(plFaceTo);

    /// <summary>
    /// Turns to the default target, with the checks of <see cref="SetFaceToPlayer"/>; false without an AI.
    /// </summary>
    public bool SetFaceDirToAITarget() => mAI.IsAlive() && SetFaceToPlayer(mTargetMgr?.GetDefaultTarget());

    /// <summary>
    /// Turns to the direction of an input, if it has one. False if the character is hurt or has a fixed face.
    /// </summary>
    /// <param name="nInputKey">0 for the joystick, else the slot of the button that is dragged.</param>
    public bool SetFaceDirToInput(int nInputKey)
    {
        if (!CanTurnItself || mInput == null)
            return false;

        if (mStateMgr != null && mStateMgr.GetFreeMoveInputDir(nInputKey, out var dir))
            SetFace(PlayerDef.Dir2Face(dir.X, dir.Y));
        return true;
    }

    /// <summary>The body's radius with what ustates add or take, in metres; never below 0.</summary>
    public override float GetRadius()
    {
        float own = mModel.IsAlive() ? mModel.fRaduis : 0;
        return MathF.Max(own + (mUstateMgr?.mUstateAttr.fCollideRadiusAdd ?? 0), 0);
    }

    /// <summary>
    /// When two characters push each other, the heavier one yields less. A hero without ustates weighs 1.
    /// </summary>
    public override float GetCollideMass() =>
        MathF.Max(1 + (mUstateMgr?.mUstateAttr.fCollideMassAdd ?? 0), LeastCollideMass);

    /// <summary>The auto-attack radius with ustates, in metres.</summary>
    public virtual float GetAttackRadius() => fAttackRadius_Cached + (mUstateMgr?.mUstateAttr.fAttackRangeAdd ?? 0);

    public float GetHP() => mAttr?.GetHP() ?? 0;

    /// <summary>
    /// Sets the HP; a shield makes no difference. A character left without HP dies in a later logic frame.
    /// </summary>
    public void SetHP(float fHp) => mAttr?.SetHP(fHp);

    public void SetHPToMax() => mAttr?.SetHPToMax();

    /// <summary>HP as a fraction of the maximum; 0 when the maximum is 0.</summary>
    public float GetHPR()
    {
        float max = mAttr?.GetMaxHp() ?? 0;
        return max > 0 ? GetHP() / max : 0;
    }

    /// <summary>The SP of one slot; 0 for a slot that does not exist.</summary>
    public float GetSP(int nIndex) => mAttr?.GetSP(nIndex) ?? 0;

    public void SetSP(float v, int nIndex) => mAttr?.SetSP(v, nIndex);

    public void ChangeSPBy(float v, int nIndex) => mAttr?.ChangeSPBy(v, nIndex);

    /// <summary>
    /// The character's level of super armour, from act and ustates. Hits of a lower anti-bati level do not stop it.
    /// </summary>
    public float GetBatiLevel()
    {
        float ofAct = mStateMgr?.mStateMgrBattleAttr.bati ?? 0;
        if (mUstateMgr?.mUstateAttr is not { } ustates)
            return ofAct;

        return MathF.Max(ofAct + ustates.fBatiAdd, ustates.fBatiLowerBound);
    }

    /// <summary>
    /// What ustates add to the anti-bati level of the character's hits, which breaks the super armour of victims.
    /// </summary>
    public float GetAntiBatiLevel() =>
        mUstateMgr?.mUstateAttr is { } ustates ? MathF.Max(ustates.fAntiBatiAdd, ustates.fAntiBatiLowerBound) : 0;

    /// <summary>The level of its battle attributes; 0 without them.</summary>
    public int GetLevel() => mAttr?.mAttrOri.lvl ?? 0;

    /// <summary>The level of its role; 1 without one.</summary>
    public int GetRoleLvlForUI() => mOwner?.mGameRole?.RoleLvl ?? 1;

    /// <summary>The level of one upgrade: the one in <see cref="mAttrLvlOverride"/>, else the role's, else 0.</summary>
    public int GetAttrLvl(int attrtype)
    {
        int overridden = mAttrLvlOverride.GetLvl(attrtype);
        if (overridden >= 0)
            return overridden;

        return GetRole()?.GetLvl(attrtype) ?? 0;
    }

    /// <summary>Sets the level of an upgrade for this character only; the role keeps its own.</summary>
    public void SetLvlOverride(int attrtype, int lvl) => mAttrLvlOverride.SetLvl(attrtype, lvl);

    /// <summary>The current <see cref="ePlayerState"/>.</summary>
    public int GetState() => mStateMgr?.GetCurState() ?? (int)ePlayerState.none;

    /// <summary>The act that is being played; 0 for none.</summary>
    public int GetAction() => mStateMgr?.GetCurActParam() ?? 0;

    /// <summary>The timeline of the current state; null before the first state.</summary>
    public PlayerActTimeLine? GetTimeLine() => mStateMgr?.mCurState?.mTimeLine;

    /// <summary>The script with which the current act answers a hit at this frame; null for none.</summary>
    public PlayerActBehitOverride? GetBehitOverride() => GetTimeLine()?.GetBehitOverride();

    /// <summary>Whether the act of that skill is being played.</summary>
    public virtual bool IsSkillActing(SkillItem? skit) => skit?.skdetail is { } detail && detail.act_id == GetAction();

    /// <summary>
    /// The skill that was started last, also when it is over; null before the first, and for an <see cref="NPCObj"/>.
    /// </summary>
    public virtual SkillItem? GetCurSkill() => mBattleSkills?.mLastSkill;

    /// <summary>The name with which the running AI was started; empty when none runs.</summary>
    public string GetAIName() => mAI.IsAlive() && mAI.IsLive ? mAI.sAIName : "";

    /// <summary>The Lua instance of a scripted AI; null for any other AI.</summary>
    public LuaTable? GetAITable() => mAI is PlayerAI_Lua ai && ai.IsAlive() ? ai.mScriptObj?.tbInst : null;

    /// <inheritdoc cref="_vLastSpeedVisual"/>
    public Vector3 GetLastFrameSpeed() => _vLastSpeedVisual;

    /// <inheritdoc cref="_vLastGroundPos"/>
    public Vector3 GetLastGroundPos() => _vLastGroundPos;

    /// <summary>
    /// The position of the model's bone for hit effects, mostly the chest. Without such a bone, the position of the
    /// feet.
    /// </summary>
    public Vector3 GetBeHitPos() =>
        mModel.IsAlive() && mModel.trHitEffectBind.IsAlive() ? mModel.trHitEffectBind.Position : GetPos();

    /// <summary>
    /// A random position for the effect of a hit: where the attack box overlaps <see cref="mHitBox"/>, close to the
    /// body, on the side that faces the camera.
    /// </summary>
    public Vector3 GetBeHitPosByAttackBox(GameColliderBox? colatt)
    {
        if (!mHitBox.IsAlive())
            return GetPos();

        var body = mHitBox.GetOriginPos();
        if (!colatt.IsAlive())
            return body;

        var attack = colatt.GetOriginPos();
        var low = Vector3.Max(body + mHitBox.Min, attack + colatt.Min);
        var high = Vector3.Min(body + mHitBox.Max, attack + colatt.Max);
        float spread = (high.Y - low.Y) * 0.5f * HitHeightSpread;
        float y = (low.Y + high.Y) * 0.5f + Rng.Range(-spread, spread);

        float ownX = GetPos().X;
        float reach = GetRadius() * 0.5f;
        float x = ownX + Math.Clamp(Rng.Range(low.X, high.X) - ownX, -reach, reach);
        return new(x, y, body.Z + mHitBox.Min.Z);
    }

    /// <summary>A value by its name, for the conditions of behaviour trees and the texts of items.</summary>
    /// <param name="sValueType">hp, hpr, hpmax, hpmaxori, atk, atkori, sp, state or targetdist.</param>
    /// <param name="bSucc">
    /// False for any other name, and for "targetdist" without a target. The result is then 0.
    /// </param>
    public float GetStringValue(string sValueType, out bool bSucc)
    {
        float? value = sValueType switch
        {
            "hp" => GetHP(),
            "hpr" => GetHPR(),
            "hpmax" => mAttr?.GetMaxHp() ?? 0,
            "hpmaxori" => mAttr?.mAttrOri.hp ?? 0,
            "atk" => mAttr?.Attack ?? 0,
            "atkori" => mAttr?.mAttrOri.atk ?? 0,
            "sp" => GetSP(0),
            "state" => GetState(),
            "targetdist" => DistanceToTarget(),
            _ => null,
        };
        bSucc = value != null;
        return value ?? 0;
    }

    float? DistanceToTarget() =>
        mTargetMgr?.GetDefaultTarget() is { } target ? Vector3.Distance(GetPos(), target.GetPos()) : null;

    /// <summary>A new record of position, face, state and HP; its other fields stay 0.</summary>
    public PlayerStatus GetStatus() =>
        new()
        {
            pos = GetPos(),
            face = GetFace(),
            state = GetState(),
            hp = GetHP(),
            hpmax = mAttr?.GetMaxHp() ?? 0,
        };
}
