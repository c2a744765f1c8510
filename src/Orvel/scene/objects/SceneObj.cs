namespace Orvel;

/// <summary>
/// A prop that can be hit, such as a crate. Its Lua class "SceneObj" + kind moves it between the states of its
/// <see cref="SceneObjConf"/>, and each state runs small actions.
/// </summary>
public sealed partial class SceneObj : PlayerObj
{
    /// <summary>
    /// The data from which the object was made. The stage's logic knows the object by the serial in there.
    /// </summary>
    public SceneNpcConfItem? mSceneNPCConf;
    public RoleNPCConfItem? mRoleNPCConf;

    /// <summary>A model on the object's own node, when its template has one.</summary>
    public GameModel? mSceneObjModel;

    /// <summary>The object's kind; null when "SceneObjConf" lacks it.</summary>
    public SceneObjConf? mConf;

    /// <summary>
    /// The current state; null before the first <see cref="SetState"/>, and after one with an unknown state.
    /// </summary>
    public SceneObjStateConf? mCurStateConf;

    /// <summary>Not used by the client: attacks hit <see cref="PlayerObj.mHitBox"/>.</summary>
    public GameColliderBox? mAABBHit;

    /// <summary>Seconds since the current state began.</summary>
    public float mCurStateTime;

    /// <summary>The mode whose <see cref="GameMode.lstSceneObj"/> contains the object.</summary>
    GameMode? listedIn;

    public SceneObjConf? GetConf() => mConf;

    /// <summary>
    /// Makes the components, adds the object to its mode's list, and creates the Lua object of its kind. The Lua
    /// object's OnCreate runs before there is a <see cref="PlayerObj.mModel"/>.
    /// </summary>
    public override void InitComponents()
    {
        base.InitComponents();
        var owner = mOwner as NPCSceneObj;
        mSceneNPCConf = owner?.mSceneNPCConf;
        mRoleNPCConf = owner?.mRoleNPCConf;
        listedIn = mOwner.mParentMode;
        listedIn?.lstSceneObj.Add(this);

        int kind = owner?.nSceneObjIdx ?? 0;
        mConf = SceneObjConfMgr.Instance.GetPro(kind);
        mSceneObjModel = Node.Get<GameModel>();
        mSceneObjModel?.DoInit(GameModelStartParams.Default);
        if (mConf == null)
        {
            LogMgr.LogError(LogMgr.LOG_DEVELOPER, $"SceneObjConf has no kind {kind}: {Node.Name} has no states", true);
            return;
        }
        _CreateScriptObject($"SceneObj{mConf.idx}");
        ScriptCallMember("OnCreate", ScriptUtils.GetParams0());
    }

    /// <summary>Does nothing: the Lua object comes from <see cref="InitComponents"/>.</summary>
    protected override void BuildOwnScriptObj() { }

    /// <summary>Whether the tags of the object's kind contain this text, even if only as a part of a tag.</summary>
    public bool CheckTag(string sTag) =>
        mConf is { sTags: not "" } && mConf.sTags.Contains(sTag, StringComparison.Ordinal);

    /// <summary>
    /// Whether a character or a projectile can hit the object. Those of the team <see cref="SceneObjHitConf.nTeam"/>
    /// cannot; if <see cref="mConf"/> is null, nobody can. A projectile's own team decides, not its caster's.
    /// </summary>
    public bool CanBeHitBy(GameSceneEntity? platt)
    {
        if (!platt.IsAlive() || mConf == null)
            return false;

        int spared = mConf.HitConf.nTeam;
        return spared == (int)ePlayerTeam.none || spared != platt.GetTeam();
    }

    /// <summary>Does nothing; kept for its callers.</summary>
    public void NotifyBeHit(PlayerObj pl, PlayerHitResult result) { }

    /// <summary>Does nothing; kept for its callers.</summary>
    public void _OnHPChange() { }

    public override void _ProcOnHPZero(bool bNotify)
    {
        base._ProcOnHPZero(bNotify);
        _OnHPZero();
    }

    public void _OnHPZero()
    {
        if (mSceneNPCConf != null)
            GameContext.curGameMode?.InvokeSceneEvent((int)ClientDef.SceneEvent.EVENT_NPC_DIE, mSceneNPCConf.serial);
    }

    /// <summary>
    /// Changes the state: runs the exit actions of the old state and the enter actions of the new one.
    /// </summary>
    /// <returns>False if the state is unknown or destroys the object, whose node is then inactive.</returns>
    public bool SetState(int nState)
    {
        if (mCurStateConf != null)
        {
            if (mCurStateConf.id == nState)
                return true;

            ExecuteActionList(mCurStateConf.arAction_Exit);
        }
        mCurStateConf = mConf == null ? null : Array.Find(mConf.arStateConf, state => state.id == nState);
        if (mCurStateConf != null)
        {
            mCurStateTime = 0;
            if (mCurStateConf.AnmConf.sName is { Length: > 0 } clip && mModel.IsAlive() && mModel.anmMain.IsAlive())
                mModel.anmMain.Play(clip);
            if (ExecuteActionList(mCurStateConf.arAction_Enter))
                return true;
        }
        Node.Active = false;
        return false;
    }

    public override void OnUpdateLogic(float fTime)
    {
        base.OnUpdateLogic(fTime);
        float before = mCurStateTime;
        mCurStateTime += fTime;
        foreach (var timed in mCurStateConf?.arTimeAction ?? [])
        {
            bool due = before <= timed.fTime && timed.fTime < mCurStateTime;
            if (due && !ExecuteActionList(timed.arAction))
            {
                Node.Active = false;
                return;
            }
        }
    }

    /// <summary>Runs all the actions; false when one of them was "destroy".</summary>
    public bool ExecuteActionList(SceneObjActionConf[]? actions)
    {
        bool stays = true;
        foreach (var action in actions ?? [])
            stays &= ExecuteSceneObjAction(action);
        return stays;
    }

    public bool ExecuteSceneObjAction(SceneObjActionConf sac)
    {
        switch (sac.sType)
        {
            case "activate" or "deactivate":
                if (Node.Find(sac.sContent) is { } part)
                    part.Active = sac.sType == "activate";
                break;
            case "deactivatecollision":
                if (Node.Below<Solid>() is { } solid)
                    solid.Active = false;
                break;
            case "effect":
                GameContext.mCurGameMode?.SpawnPubEffect(sac.sContent, GetPos(), 0);
                break;
            case "shoot":
                Shoot(sac.nContentID);
                break;
            case "audio":
                GameAudioMgr.Instance.TriggerSimple(sac.sContent);
                break;
            case "destroy":
                return false;
        }
        return true;
    }

    /// <summary>Fires a projectile that has no caster.</summary>
    void Shoot(int id) =>
        Battle?.mShootMgr?.Fire(
            id,
            new()
            {
                mPlayer = null,
                vInitPos = GetPos(),
                vDir = Node.Forward,
                fDamageScale = 1,
                compTarget = null,
                mSkSS = default,
                fps = null,
            }
        );

    public override void ReleaseEntity()
    {
        listedIn?.lstSceneObj.Remove(this);
        listedIn = null;
        ScriptCallMember("OnDestroy", ScriptUtils.GetParams0());
        base.ReleaseEntity();
    }
}
