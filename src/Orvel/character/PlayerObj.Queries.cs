using Vorn.Lua;

namespace Orvel;

// What others may ask of a character, and its small setters.
public partial class PlayerObj
{
    public override string ToString() => $"Player:{mOwner?.DisplayName},({mOwner?.lID})";

    public override eGameSceneEntityType EntityType => eGameSceneEntityType.player;

    public virtual long GetID() => mOwner.lID;

    public GameRole? GetRole() => mOwner.mGameRole;

    public virtual bool IsNPC() => false;

    public bool IsSummoned() => lSummonerID != 0;

    public bool IsSelf() =>
        GameContext.curGameMode?.GetSelfPlayer() is { } self && self.IsAlive() && self.GetID() == GetID();

    public virtual string GetName() => "";

    /// <summary>Also true for who is dying: see IsValidTarget.</summary>
    public override bool IsValid() => base.IsValid() && mOwner is { bRemoveFromMainLogic: false };

    public override bool IsValidTarget() =>
        IsValid()
        && !IsHPZero
        && mAttr is { bTargetIgnore: false }
        && mUstateMgr?.mUstateAttr is not { bTargetIgnored: true };

    public override void SetTeam(int tm, bool bIsTemporeryTeam)
    {
        int before = nTeam;
        base.SetTeam(tm, bIsTemporeryTeam);
        if (nTeam != before)
            mTargetMgr?.ClearTarget();
    }

    public override bool SetFace(float face)
    {
        if (mAttr is { bFixFace: true } || mGrab2?.IsBeingGrabbed() == true)
            return false;

        bool turned = face != fFaceDir;
        fFaceDir = face;
        if (turned)
            _ApplyFaceChange(face);
        return true;
    }

    public void SetFaceForce(float fFace)
    {
        fFaceDir = fFace;
        _ApplyFaceChange(fFace);
    }

    public virtual void _ApplyFaceChange(float f) => Node.LocalEuler = new(0, f, 0);

    bool CanTurnItself => !PlayerDef.IsPassiveState(GetState()) && mAttr is not { bFixFace: true };

    public bool SetFaceToPlayer(PlayerObj? plFaceTo) => CanTurnItself && SetFaceToEntity(plFaceTo);

    public bool SetFaceDirToAITarget() =>
        mAI.IsAlive() && mTargetMgr?.GetDefaultTarget() is { } target && SetFaceToPlayer(target);

    public bool SetFaceDirToInput(int nInputKey)
    {
        if (!CanTurnItself || mInput == null)
            return false;

        if (mStateMgr != null && mStateMgr.GetFreeMoveInputDir(nInputKey, out var dir))
            SetFace(PlayerDef.Dir2Face(dir.X, dir.Y));
        return true;
    }

    public override float GetRadius() =>
        (mModel.IsAlive() ? mModel.fRaduis : 0) + (mUstateMgr?.mUstateAttr.fCollideRadiusAdd ?? 0);

    public override float GetCollideMass() => MathF.Max(0.1f, 1 + (mUstateMgr?.mUstateAttr.fCollideMassAdd ?? 0));

    public virtual float GetAttackRadius() => fAttackRadius_Cached + (mUstateMgr?.mUstateAttr.fAttackRangeAdd ?? 0);

    public virtual bool IsHPZero => mAttr == null || mAttr.GetHP() <= 0;

    public float GetHP() => mAttr?.GetHP() ?? 0;

    public void SetHP(float fHp) => mAttr?.SetHP(fHp);

    public void SetHPToMax() => mAttr?.SetHPToMax();

    /// <summary>The part of the life that is left.</summary>
    public float GetHPR() => mAttr != null && mAttr.GetMaxHp() is > 0 and var max ? mAttr.GetHP() / max : 0;

    public float GetSP(int nIndex) => mAttr?.GetSP(nIndex) ?? 0;

    public void SetSP(float v, int nIndex) => mAttr?.SetSP(v, nIndex);

    public void ChangeSPBy(float v, int nIndex) => mAttr?.ChangeSPBy(v, nIndex);

    /// <summary>How heavy a hit has to be to stop the character, and what its own hits weigh against that.</summary>
    public float GetBatiLevel()
    {
        float act = mStateMgr?.mStateMgrBattleAttr.bati ?? 0;
        return mUstateMgr?.mUstateAttr is { } ustates
            ? MathF.Max(act + ustates.fBatiAdd, ustates.fBatiLowerBound)
            : act;
    }

    public float GetAntiBatiLevel() =>
        mUstateMgr?.mUstateAttr is { } ustates ? MathF.Max(ustates.fAntiBatiAdd, ustates.fAntiBatiLowerBound) : 0;

    public int GetLevel() => mAttr?.mAttrOri.lvl ?? 0;

    public int GetRoleLvlForUI() => mOwner?.mGameRole?.RoleLvl ?? 1;

    public int GetAttrLvl(int attrtype) =>
        mAttrLvlOverride.GetLvl(attrtype) is >= 0 and var lvl ? lvl : GetRole()?.GetLvl(attrtype) ?? 0;

    public void SetLvlOverride(int attrtype, int lvl) => mAttrLvlOverride.SetLvl(attrtype, lvl);

    public int GetState() => mStateMgr?.GetCurState() ?? 0;

    public int GetAction() => mStateMgr?.GetCurActParam() ?? 0;

    public PlayerActTimeLine? GetTimeLine() => mStateMgr?.mCurState?.mTimeLine;

    public PlayerActBehitOverride? GetBehitOverride() => GetTimeLine()?.GetBehitOverride();

    public virtual bool IsSkillActing(SkillItem? skit) => skit?.skdetail is { } detail && detail.act_id == GetAction();

    public virtual SkillItem? GetCurSkill() => mBattleSkills?.mLastSkill;

    public string GetAIName() => mAI.IsAlive() && mAI.IsLive ? mAI.sAIName : "";

    public LuaTable? GetAITable() => mAI is PlayerAI_Lua ai && ai.IsAlive() ? ai.mScriptObj?.tbInst : null;

    public Vector3 GetLastFrameSpeed() => _vLastSpeedVisual;

    public Vector3 GetLastGroundPos() => _vLastGroundPos;

    public Vector3 GetBeHitPos() =>
        mModel.IsAlive() && mModel.trHitEffectBind.IsAlive() ? mModel.trHitEffectBind.Position : GetPos();

    /// <summary>Somewhere in what the two boxes share, for effects: near the middle in height, near the body in width, and in front.</summary>
    public Vector3 GetBeHitPosByAttackBox(GameColliderBox? colatt)
    {
        if (!mHitBox.IsAlive())
            return GetPos();

        var hit = mHitBox.GetOriginPos();
        if (!colatt.IsAlive())
            return hit;

        var att = colatt.GetOriginPos();
        float low = MathF.Max(hit.Y + mHitBox.Min.Y, att.Y + colatt.Min.Y),
            high = MathF.Min(hit.Y + mHitBox.Max.Y, att.Y + colatt.Max.Y);
        float spread = (high - low) * 0.5f * 0.7f;
        float y = (low + high) * 0.5f + Rng.Range(-spread, spread);
        float x = Rng.Range(
            MathF.Max(hit.X + mHitBox.Min.X, att.X + colatt.Min.X),
            MathF.Min(hit.X + mHitBox.Max.X, att.X + colatt.Max.X)
        );
        float own = GetPos().X,
            half = GetRadius() * 0.5f;
        return new(own + Math.Clamp(x - own, -half, half), y, hit.Z + mHitBox.Min.Z);
    }

    /// <summary>Values by name, for the conditions of AI trees and the texts of items.</summary>
    public float GetStringValue(string sValueType, out bool bSucc)
    {
        bSucc = true;
        switch (sValueType)
        {
            case "hp":
                return GetHP();
            case "hpr":
                return GetHPR();
            case "hpmax":
                return mAttr?.GetMaxHp() ?? 0;
            case "hpmaxori":
                return mAttr?.mAttrOri.hp ?? 0;
            case "atk":
                return mAttr?.Attack ?? 0;
            case "atkori":
                return mAttr?.mAttrOri.atk ?? 0;
            case "sp":
                return GetSP(0);
            case "state":
                return GetState();
            case "targetdist" when mTargetMgr?.GetDefaultTarget() is { } target:
                return Vector3.Distance(GetPos(), target.GetPos());
        }
        bSucc = false;
        return 0;
    }

    public PlayerStatus GetStatus() =>
        new()
        {
            pos = GetPos(),
            face = GetFace(),
            state = GetState(),
            hp = GetHP(),
            hpmax = mAttr?.mBattleAttr.hpmax ?? 0,
        };
}
