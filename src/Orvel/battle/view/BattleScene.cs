namespace Orvel;

/// <summary>
/// The scene of a battle: moves its camera, carries out its event rules, and adds zones and NPCs while the battle runs.
/// </summary>
public class BattleScene(GameModeStartParam? gsp) : GameScene(gsp)
{
    const string CameraPlace = "BattleMainCamPos";
    const string DefaultScene = "PVE";

    public BattleMainCamCtrl? mCamCtrl { get; private set; }

    /// <summary>The character in close-up before an overlay that hides the stage; null if there is none.</summary>
    PlayerObj? inCloseUp;

    /// <summary>Makes scenery translucent that hides the hero from the camera.</summary>
    public readonly SceneTransparentFaderViewDirChecker mSceneTransFadeChecker = new();

    public override string GetVornSceneName() =>
        mOwner?.SceneConf is { } row
        && SceneConfMgr.Instance.GetSceneCateClient(row.Cate) is { enginescene: { Length: > 0 } name }
            ? name
            : DefaultScene;

    /// <exception cref="FileNotFoundException">
    /// The stage's files are missing. The present stage is kept, as nobody can fight in a void.
    /// </exception>
    public override void BuildSceneModel(SceneBaseRow? sconf)
    {
        if (sconf != null && SceneResMgr.Instance.GetSceneRes(sconf.Model) == null)
            throw new FileNotFoundException($"there is no stage {sconf.Model}");

        base.BuildSceneModel(sconf);
    }

    public override void InitMainCamera()
    {
        if (Camera.Main is not { } camera)
            return;

        mMainCamDirector = camera.Node.Get<MainCamDirector>();
        mCamCtrl = Scenes.Find(CameraPlace)?.Get<BattleMainCamCtrl>();
        if (mCamCtrl.IsAlive())
        {
            mSceneTransFadeChecker.Init(mOwner, this);
            return;
        }
        const string message = "MainCamPos not found";
        HUDInfo.ShowErrorMsg(message);
        LogMgr.LogError(LogMgr.LOG_DEVELOPER, message);
    }

    /// <summary>Moves the camera to the hero at once.</summary>
    public void SetMainCamToMainPlayer(PlayerObj? pl)
    {
        if (!mCamCtrl.IsAlive())
            return;

        mCamCtrl.TeleportToPlayer(pl);
        mCamCtrl.DoLateUpdate();
        if (mMainCamDirector.IsAlive() && mCamCtrl.Node.Get<CamPlace>() is { } place)
            mMainCamDirector.Teleport(place);
    }

    /// <summary>Sets the camera's offset from the point that it looks at, and its angles.</summary>
    public void SetCameraRef(Vector3 vPos, Vector3 vEular)
    {
        if (!mCamCtrl.IsAlive() || !mCamCtrl.m_CamForInit.IsAlive())
            return;

        mCamCtrl.ChangeRefPos(vPos, vEular);
        if (mOwner?.GetSelfPlayer() is { } self && self.IsAlive())
            SetMainCamToMainPlayer(self);
    }

    public override void LogicFramePreUpdate()
    {
        if (inCloseUp.IsAlive())
            TurnBody(inCloseUp, default);
        base.LogicFramePreUpdate();
    }

    public override void VisualFrameUpdate()
    {
        base.VisualFrameUpdate();
        if (mMainCamDirector.IsAlive())
            mMainCamDirector.DoUpdate();
        if (mCamCtrl.IsAlive())
            mSceneTransFadeChecker.DoUpdate();
    }

    public void DoLateUpdate()
    {
        if (mCamCtrl.IsAlive())
            mCamCtrl.DoLateUpdate();
        if (mMainCamDirector.IsAlive())
            mMainCamDirector.DoLateUpdate();
        ShowFaceInCloseUp();
    }

    /// <summary>
    /// Draws a character in close-up from the front, also if it looks away from the player: its body is turned as in a
    /// mirror, so that left and right stay. <see cref="LogicFramePreUpdate"/> turns the body back, since projectiles
    /// may start from its bones.
    /// </summary>
    void ShowFaceInCloseUp()
    {
        if (!mModelRoot.IsAlive() || !mModelRoot.Node.Hidden)
        {
            inCloseUp = null;
            return;
        }
        // A camera that has gone round the character sees its face already. The character is kept until the stage is
        // seen again, because the camera may leave earlier.
        var eye = CamPlaceMgr.Instance.mCurPlace?.Node;
        if (eye?.Above<PlayerObj>() is { } seen && eye.Position.Z < seen.GetPos().Z)
            inCloseUp = seen;
        if (inCloseUp.IsAlive() && inCloseUp.GetFaceVector().Z > 0)
            TurnBody(inCloseUp, new(0, 180 - 2 * inCloseUp.GetFace(), 0));
    }

    static void TurnBody(PlayerObj character, Vector3 euler)
    {
        var body = character.GetVisualRoot();
        if (body != character.Node)
            body.LocalEuler = euler;
    }

    /// <summary>Behind an opaque overlay the stage is not drawn; its ground, walls and zones go on working.</summary>
    public override void _UpdateModelRootVisibility()
    {
        base._UpdateModelRootVisibility();
        bool covered = EfOverlayRoot.GetCur()?.IsBGOpague() == true;
        Hide(mModelRoot, covered);
        if (mOwner is Battle battle)
            HideLooseThings(battle, covered);
    }

    /// <summary>
    /// Hides drops, usable items and tech balls together with the stage. Otherwise they would float in front of the
    /// overlay.
    /// </summary>
    static void HideLooseThings(Battle battle, bool hidden)
    {
        foreach (var drop in battle.mItemDropMgr.lstDrops)
            Hide(drop, hidden);
        if (battle.mPickableUsableItemObjMgr is { } usable)
            foreach (var item in usable.lstItems)
                Hide(item, hidden);
        foreach (var character in battle.Characters)
            Hide(character?.mTechBall, hidden);
    }

    static void Hide(Component? thing, bool hidden)
    {
        if (thing.IsAlive())
            thing.Node.Hidden = hidden;
    }

    public override void SceneEventOut(SceneEventConfItem item)
    {
        switch ((ClientDef.SceneEvent)item.action_type)
        {
            case ClientDef.SceneEvent.EVENT_NPC_BORN:
                _ProcSceneEventSpawnNPC(item);
                break;
            case ClientDef.SceneEvent.EVENT_GROUP_ON:
                _ProcSceneEventSpawnNPCGroup(item);
                break;
            case ClientDef.SceneEvent.EVENT_LEVEL_END:
                _ProcSceneEventLevelEnd(item);
                break;
            case ClientDef.SceneEvent.EVENT_LEVEL_PASS_CALC:
                _ProcLevelPassCalc(item);
                break;
            case ClientDef.SceneEvent.EVENT_LEVEL_FAIL_CALC:
                _ProcLevelFailCalc(item);
                break;
        }
        if (mOwner is not { IsReleased: true } && !string.IsNullOrEmpty(item.script))
            ScriptMgr.Instance.ScriptDoString(item.script, out _);
    }

    /// <summary>Sets the flag "Star", and reports the stage as passed. The battle itself goes on.</summary>
    public void _ProcSceneEventLevelEnd(SceneEventConfItem item)
    {
        if (mOwner is not Battle battle || battle.HasEnded)
            return;

        battle.mFps.Set("Star", item.action_arg);
        GameSend.SendEvent(EVENT_SCENE_AUTO, battle.SceneIdx);
    }

    public void _ProcLevelPassCalc(SceneEventConfItem item) => (mOwner as Battle_PVE)?.TriggerLevelPass();

    public void _ProcLevelFailCalc(SceneEventConfItem item) => (mOwner as Battle_PVE)?.SetLevelFail();

    /// <summary>
    /// Creates a zone that raises an event when its target comes in. <paramref name="sTarget"/> is "NPC" for any NPC or
    /// "Ally" for the player's whole team; anything else stands for the hero. Option: "DisableOnTrigger".
    /// </summary>
    public SceneTriggerZone CreateSceneZone(
        Vector3 vPos,
        Vector3 vExtend,
        string sTarget,
        int nSceneEvent,
        int nSceneEventParam,
        object? oFps
    )
    {
        var go = new Node($"ZoneTemp{nSceneEvent}", goSceneZoneRoot.IsAlive() ? goSceneZoneRoot : null)
        {
            Position = vPos,
            LocalScale = vExtend,
        };
        var zone = go.Add<SceneTriggerZone>();
        zone.nSceneEvent = nSceneEvent;
        zone.nSceneEventParam = nSceneEventParam;
        zone.nDetectTarget = sTarget switch
        {
            "NPC" => SceneTriggerZone.eDetectTarget.npc,
            "Ally" => SceneTriggerZone.eDetectTarget.all_ally_team,
            _ => SceneTriggerZone.eDetectTarget.self,
        };
        if (FunctionParamSet.AutoConvertFrom(oFps) is { } fps)
            zone.bDisableOnTrigger = fps.SafeI("DisableOnTrigger", 0) == 1;
        lstSceneZone.Add(zone);
        return zone;
    }

    /// <summary>
    /// Spawns the NPCs of the active containers of that name. With <paramref name="bOnlySpawnInsideZone"/>, skips those
    /// outside the sections that have a way point.
    /// </summary>
    public void SpawnSceneNPCPlacement(string name, bool bOnlySpawnInsideZone)
    {
        if (!mModelRoot.IsAlive())
            return;

        var containers = new List<GameSceneNPCPlacementContainer>();
        mModelRoot.Node.AllBelow(containers);
        foreach (var container in containers)
            if (container.IsLive && container.Node.Name == name)
                _SpawnSceneNPCPlacement(container, bOnlySpawnInsideZone);
    }

    public void _SpawnSceneNPCPlacement(GameSceneNPCPlacementContainer plc, bool bOnlySpawnInsideZone)
    {
        if (mOwner is not Battle battle)
            return;

        var way = bOnlySpawnInsideZone ? GetSectionListByAllWayPt() : null;
        foreach (var place in plc.lstPlacement)
            if (way?.Exists(section => section.CheckCircleInZone2D(place.vPos.X, place.vPos.Z, 0)) != false)
                battle.SpawnSceneNPCInstance(place.nSceneNPCIdx, place.group, place.vPos, place.face, null);
    }
}
