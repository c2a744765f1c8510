namespace Orvel;

/// <summary>
/// The base class of characters, weapons, projectiles and the like. It has a position and a heading, a team, named
/// values, count-downs and a script of its own.
/// </summary>
public partial class GameSceneEntity : Component
{
    /// <summary>The id of the character that summoned this entity; 0 if none did.</summary>
    public long lSummonerID;

    public int nTeam { get; set; }

    /// <summary>
    /// The team to which the entity belongs for good; <see cref="nTeam"/> can differ from it for a time.
    /// </summary>
    public int nTeamOri { get; set; }

    /// <summary>The named values of <see cref="SetVar"/>.</summary>
    public readonly FunctionParamSet mFps = new();

    public readonly CountDownRec mCountDown = new();

    /// <summary>The entity's Lua object; null if it has none.</summary>
    public ScriptRun? mScrObj;

    public Vector3 vLastPos;

    /// <summary>One of <see cref="eSceneSectionBoundCheckType"/>. The client sets it, but never reads it.</summary>
    public int nSectionCheckType;

    /// <summary>In degrees: 0 looks along +z, 90 along +x.</summary>
    public float fFaceDir;

    /// <summary>
    /// The index of the section in which the entity was at the last check; -1 if it was outside all sections.
    /// </summary>
    public int nLastSceneSectionIndex = -1;

    /// <summary>Where the entity last stood inside the section <see cref="nLastSceneSectionIndex"/>.</summary>
    public Vector3 vLastSceneSectionPos;

    public int LastSceneSectionIndex => nLastSceneSectionIndex;

    /// <summary>The mode to which the entity belongs: the current one, unless a derived class overrides this.</summary>
    internal virtual GameMode? Mode => GameContext.mCurGameMode;

    /// <summary>
    /// The battle in which the entity is; null outside battles, and once the battle has been left. Use this instead of
    /// <see cref="Orvel.Battle.Cur"/>, which may already be the next battle.
    /// </summary>
    internal Battle? Battle => Mode is Battle { IsReleased: false } battle ? battle : null;

    public virtual eGameSceneEntityType EntityType => eGameSceneEntityType.none;

    public virtual float GetFace() => fFaceDir;

    public virtual bool SetFace(float face)
    {
        fFaceDir = face;
        return true;
    }

    public virtual bool SetFaceToEntity(GameSceneEntity? ent)
    {
        if (!ent.IsAlive())
            return false;

        var to = ent.GetPos() - GetPos();
        SetFace(PlayerDef.Dir2Face(to.X, to.Z));
        return true;
    }

    public virtual Vector3 GetFaceVector() => PlayerDef.Face2Dir(GetFace());

    public virtual int GetTeam() => nTeam;

    public virtual void SetTeam(int tm, bool bIsTemporeryTeam)
    {
        nTeam = tm;
        if (!bIsTemporeryTeam)
            nTeamOri = tm;
    }

    public virtual bool IsValidTarget() => false;

    public virtual bool IsValid() => this.IsAlive() && Node.IsAlive();

    public virtual void ReleaseEntity() => _ReleaseScriptObject();

    public virtual float GetRadius() => 0;

    public virtual float GetCollideMass() => 1;

    public virtual Vector3 TransformPoint(Vector3 vRelativePos) => Node.PointToWorld(vRelativePos);

    public virtual Vector3 TransformDir(Vector3 vRelativePos) => Node.DirToWorld(vRelativePos);

    public virtual Vector3 TransformPointToLocal(Vector3 vWorldPos) => Node.PointToLocal(vWorldPos);

    public virtual Vector3 TransformDirToLocal(Vector3 vWorldDir) => Node.DirToLocal(vWorldDir);

    public Vector3 GetPos() => Node.Position;

    public void SetPos(Vector3 pos) => Node.Position = pos;

    public void SetVar(string name, object? v) => mFps.Set(name, v);

    public object? GetVar(string name) => mFps.Get(name);

    public void SetCountDown(int id, float time) => mCountDown.SetCountDown(id, time);

    public float GetCountDown(int id) => mCountDown.GetCountDown(id);

    public void SetOverallScale(float fScale) => Node.LocalScale = new(fScale);

    public void SetOverallScale3(float x, float y, float z) => Node.LocalScale = new(x, y, z);

    /// <summary>
    /// Replaces the entity's Lua object by a new one of that class. If that fails, the entity has none.
    /// </summary>
    public virtual void _CreateScriptObject(string sClass)
    {
        _ReleaseScriptObject();
        // Set before the constructor runs: the script's "new" may already ask for delayed calls.
        mScrObj = new();
        mScrObj._Construct(sClass, ScriptUtils.GetParams1(this));
        if (mScrObj?.IsValid() == false)
            _ReleaseScriptObject();
    }

    public void _ReleaseScriptObject()
    {
        mScrObj?.Release();
        mScrObj = null;
    }

    public object?[]? ScriptCallMember(string func, object?[] arParams) => mScrObj?.CallMember(func, arParams);

    /// <summary>
    /// Updates <see cref="nLastSceneSectionIndex"/>. With <paramref name="bPush"/>, an entity that has left all
    /// sections is put back into the last one, and <paramref name="bCollide"/> is then true.
    /// </summary>
    public void ProcCollideWithSections(bool bPush, out bool bCollide)
    {
        const float radius = 0.05f;
        bCollide = false;
        if (Battle?.mGameScene?.mSections is not { } sections || !sections.IsAlive())
            return;

        var pos = GetPos();
        int hint = nLastSceneSectionIndex;
        int now = sections.FindSectionByPosRadius(pos.X, pos.Z, 0, hint);
        if (now >= 0)
        {
            nLastSceneSectionIndex = now;
            vLastSceneSectionPos = pos;
            return;
        }
        if (hint < 0 || !bPush)
        {
            nLastSceneSectionIndex = -1;
            return;
        }
        if (sections.At(hint) is not { } section)
            return;

        section.ClampPosInside(
            vLastSceneSectionPos.X,
            vLastSceneSectionPos.Z,
            pos.X,
            pos.Z,
            radius,
            out float x,
            out float z
        );
        // If the last position was exactly on the edge, the clamp can leave the entity outside.
        if (!section.CheckCircleInZone2D(x, z, 0))
        {
            x = vLastSceneSectionPos.X;
            z = vLastSceneSectionPos.Z;
        }
        vLastSceneSectionPos = new(x, pos.Y, z);
        SetPos(vLastSceneSectionPos);
        bCollide = true;
    }
}
