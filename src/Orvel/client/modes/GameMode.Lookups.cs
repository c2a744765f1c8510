namespace Orvel;

// Finds characters, objects and positions in the scene.
public partial class GameMode
{
    public static PlayerManager? PlayerMgr => GameContext.mCurGameMode?.mPlayerManager;

    public SceneBaseRow? SceneConf => mStartParam?.mSceneConf;
    public int SceneIdx => SceneConf?.Idx ?? 0;

    public GameScene? GetScene() => mGameScene;

    /// <summary>The first character with that id; null if there is none, or if it has not been built yet.</summary>
    public virtual PlayerObj? GetPlayerByID(long id)
    {
        if (mPlayerManager is not { } roster)
            return null;

        for (int i = 0; i < roster.lstPlayers.Count; i++)
            if (roster.lstPlayers[i].lID == id)
                return ObjOf(roster.lstPlayers[i]);
        return null;
    }

    public virtual PlayerObj? GetPlayerByUserID(long userId)
    {
        if (mPlayerManager is not { } roster)
            return null;

        for (int i = 0; i < roster.lstPlayers.Count; i++)
            if (roster.lstPlayers[i] is { mGameRole.mParentUser: not null } player && player.i64UserID == userId)
                return ObjOf(player);
        return null;
    }

    static PlayerObj? ObjOf(Player player) => player.mPlayerGO.IsAlive() ? player.mPlayerObj : null;

    public virtual int GetPlayerCount() => mPlayerManager?.lstPlayers.Count ?? 0;

    /// <summary>The hero that the player steers; null if there is none, and always outside battles.</summary>
    public virtual PlayerObj? GetSelfPlayer() => null;

    /// <summary>The first NPC with this row of the table RoleNPC, or null.</summary>
    public NPC? GetNPCByIdx(int idx) => FindNPC(idx, static (npc, idx) => npc.mRoleNPCConf?.idx == idx);

    /// <summary>The first NPC with this serial of the table SceneNPC, or null.</summary>
    public NPC? GetNPCBySn(int sn) => FindNPC(sn, static (npc, sn) => npc.mSceneNPCConf?.serial == sn);

    public NPC? GetNPCById(long id) => FindNPC(id, static (npc, id) => npc.lID == id);

    NPC? FindNPC(long number, Func<NPC, long, bool> matches)
    {
        for (int i = 0; i < mPlayerManager?.lstPlayers.Count; i++)
            if (mPlayerManager.lstPlayers[i] is NPC npc && matches(npc, number))
                return npc;
        return null;
    }

    public PlayerList GetAllPlayerMajor()
    {
        var heroes = new PlayerList();
        for (int i = 0; i < mPlayerManager?.lstPlayers.Count; i++)
            if (mPlayerManager.lstPlayers[i].mPlayerObj is PlayerMajorObj hero)
                heroes.Add(hero);
        return heroes;
    }

    public bool NPCExist() => mPlayerManager?.GetActivePlayerCount() > 0;

    public SceneObj? GetSceneObjBySerial(int sn)
    {
        for (int i = 0; mGameScene != null && i < lstSceneObj.Count; i++)
            if (lstSceneObj[i].IsAlive() && lstSceneObj[i].mSceneNPCConf?.serial == sn)
                return lstSceneObj[i];
        return null;
    }

    /// <summary>The first visible scene object with this tag, or null.</summary>
    public SceneObj? GetSceneObjWithTag(string tag)
    {
        for (int i = 0; mGameScene != null && i < lstSceneObj.Count; i++)
            if (lstSceneObj[i].IsAlive() && lstSceneObj[i].IsLive && lstSceneObj[i].CheckTag(tag))
                return lstSceneObj[i];
        return null;
    }

    public List<SceneObj> GetSceneObjListWithTag(string tag) =>
        mGameScene == null ? [] : lstSceneObj.FindAll(so => so.IsAlive() && so.CheckTag(tag));

    /// <summary>Hides the first visible scene object without that tag; it stays listed.</summary>
    public void RemoveASceneObj(string tag_exclude)
    {
        for (int i = 0; mGameScene != null && i < lstSceneObj.Count; i++)
        {
            if (!lstSceneObj[i].IsAlive() || !lstSceneObj[i].Node.IsLive || lstSceneObj[i].CheckTag(tag_exclude))
                continue;

            lstSceneObj[i].Node.Active = false;
            return;
        }
    }

    /// <summary>
    /// Gives variables to the character with that id or, if there is none, to the scene object with that serial.
    /// </summary>
    public void SetEntityWithVars(int sn, FunctionParamSet? fps) =>
        (GetPlayerByID(sn) ?? GetSceneObjBySerial(sn))?.mFps.MergeFrom(fps);

    /// <summary>
    /// The section with the number <see cref="nFocusSectionIndex"/>, or the first one if there is no such section.
    /// </summary>
    public SceneSectionZone? GetFocusedSection() =>
        mGameScene?.mSections is { } sections
            ? sections.At(
                nFocusSectionIndex >= 0 && nFocusSectionIndex < sections.lstSections.Count ? nFocusSectionIndex : 0
            )
            : null;

    public virtual void OpenSectionFresh(int nRegion) => nFocusSectionIndex = nRegion;

    public virtual void TeleportSection(int nRegion) => nFocusSectionIndex = nRegion;

    /// <summary>
    /// A position on the ground. If sPosType is "p", it is (cx, cz). Otherwise cx and cz are percentages of the focused
    /// section's width and depth, and may also be below 0 or above 100.
    /// </summary>
    public Vector3 GetSpawnPoint(string? sPosType, float cx, float cz)
    {
        if (mGameScene == null)
            return default;
        if (string.Equals(sPosType, "p", StringComparison.OrdinalIgnoreCase))
            return new(cx, 0, cz);
        if (GetFocusedSection() is not { } section)
            return default;

        var area = section.GetRect();
        return new(area.X + area.Width * cx / 100, 0, area.Y + area.Height * cz / 100);
    }
}
