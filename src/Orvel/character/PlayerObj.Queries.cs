using Vorn.Lua;

namespace Orvel;

/// <summary>What others may ask of a character.</summary>
public partial class PlayerObj
{
    public virtual long GetID() => mOwner.lID;
    public GameRole? GetRole() => mOwner.mGameRole;
    public virtual bool IsHPZero => true;
    public virtual bool IsNPC() => false;
    public bool IsSummoned() => lSummonerID != 0;
    public bool IsSelf() => false;
    public virtual string GetName() => "";

    public void SetFaceForce(float fFace) { }
    public virtual void _ApplyFaceChange(float f) { }
    public bool SetFaceToPlayer(PlayerObj? plFaceTo) => false;
    public bool SetFaceDirToAITarget() => false;
    public bool SetFaceDirToInput(int nInputKey) => false;

    public virtual float GetAttackRadius() => fAttackRadius_Cached;
    public float GetHP() => 0;
    public void SetHP(float fHp) { }
    public void SetHPToMax() { }
    public float GetHPR() => 0;
    public float GetSP(int nIndex) => 0;
    public void SetSP(float v, int nIndex) { }
    public void ChangeSPBy(float v, int nIndex) { }
    public float GetBatiLevel() => 0;
    public float GetAntiBatiLevel() => 0;

    public int GetLevel() => 0;
    public int GetRoleLvlForUI() => 1;
    public int GetAttrLvl(int attrtype) => 0;
    public void SetLvlOverride(int attrtype, int lvl) { }

    public int GetState() => 0;
    public int GetAction() => 0;
    public PlayerActTimeLine? GetTimeLine() => null;
    public PlayerActBehitOverride? GetBehitOverride() => null;
    public virtual bool IsSkillActing(SkillItem? skit) => false;
    public virtual SkillItem? GetCurSkill() => null;
    public string GetAIName() => "";
    public LuaTable? GetAITable() => null;

    public Vector3 GetLastFrameSpeed() => _vLastSpeedVisual;
    public Vector3 GetLastGroundPos() => _vLastGroundPos;
    public Vector3 GetBeHitPos() => default;
    public Vector3 GetBeHitPosByAttackBox(GameColliderBox? colatt) => default;
    public float GetStringValue(string sValueType, out bool bSucc) { bSucc = false; return 0; }
    public PlayerStatus GetStatus() => new();
}
