namespace Orvel;

/// <summary>A thing in the stage that can be hit: it stands still, changes between authored states, and does small things in each.</summary>
public sealed partial class SceneObj : PlayerObj
{
    /// <summary>Where the scene's logic placed it; whoever spawns it sets both rows.</summary>
    public SceneNpcConfItem? mSceneNPCConf;
    public RoleNPCConfItem? mRoleNPCConf;
    public GameModel? mSceneObjModel;
    public SceneObjConf? mConf;
    public SceneObjStateConf? mCurStateConf;
    public GameColliderBox? mAABBHit;
    public float mCurStateTime;

    public SceneObjConf? GetConf() => mConf;

    public override void InitComponents()
    {
        base.InitComponents();
        int kind = (mOwner as NPCSceneObj)?.nSceneObjIdx ?? 0;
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

    /// <summary>Also true for a part of a tag.</summary>
    public bool CheckTag(string sTag) =>
        mConf is { sTags: not "" } && mConf.sTags.Contains(sTag, StringComparison.Ordinal);

    public bool CanBeHitBy(PlayerObj? platt) =>
        platt.IsAlive() && mConf != null && (mConf.HitConf.nTeam == 0 || mConf.HitConf.nTeam != platt.GetTeam());

    public void NotifyBeHit(PlayerObj pl, PlayerHitResult result) { }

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

    /// <summary>For scripts. A state that does not exist, and one that destroys the thing, take it out of the scene.</summary>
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

    protected override void OnStep()
    {
        float before = mCurStateTime;
        mCurStateTime += Clock.Delta;
        foreach (var timed in mCurStateConf?.arTimeAction ?? [])
        {
            if (before > timed.fTime || timed.fTime >= mCurStateTime || ExecuteActionList(timed.arAction))
                continue;

            Node.Active = false;
            return;
        }
    }

    /// <summary>Whether the thing is still to be there afterwards. None of the actions is left out.</summary>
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
                Node.Spawn(
                    EffectResourceMgr.Instance.GetEffectPrefab(sac.sContent, true),
                    GetPos(),
                    Quaternion.Identity
                );
                break;
            case "shoot":
                if (ShootConfMgr.Instance().GetPro(sac.nContentID) is { } conf)
                    Battle.Cur?.mShootMgr?.CreateShoot(
                        new ShootCreateParam
                        {
                            mPro = conf,
                            vInitPos = GetPos(),
                            vDir = Node.Forward,
                            fDamageScale = 1,
                        }
                    );
                break;
            case "audio":
                GameAudioMgr.Instance.TriggerSimple(sac.sContent);
                break;
            case "destroy":
                return false;
        }
        return true;
    }

    public override void ReleaseEntity()
    {
        ScriptCallMember("OnDestroy", ScriptUtils.GetParams0());
        base.ReleaseEntity();
    }
}
