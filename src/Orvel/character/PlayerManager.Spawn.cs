namespace Orvel;

// How characters come into a mode.
public partial class PlayerManager
{
    /// <summary>
    /// Returns the hero of that role, and adds it if it is not there yet; null when the mode is full. A new hero is
    /// built by the caller or by the next update.
    /// </summary>
    public PlayerMajor? SpawnPlayerMajor(GameRole role, GameMode? gm)
    {
        if (gm?.mGameScene is { } scene && lstPlayers.Count >= scene.MaxNonNPCPlayerNum())
            return null;
        if (GetPlayer(role.RoleID) is { } known)
            return known as PlayerMajor;

        var hero = new PlayerMajor(role, gm);
        hero.mParamEx.eAnmRes =
            gm is Lobby ? Player.PlayerCreateParamEx.LobbyAnimations : Player.PlayerCreateParamEx.BattleAnimations;
        hero.mParamEx.bUseBoneSimulation = true;
        Add(hero);
        return hero;
    }

    /// <summary>
    /// Builds an NPC at once. Null if the id is taken, if a table has no row for the NPC, or if the build fails.
    /// </summary>
    public NPC? SpawnBySceneNPCConf(int nNPCID, float fLvl, int nGroup, Vector3 pos, float fFace, SceneNpcConfItem snpc)
    {
        if (GetPlayer(nNPCID) != null)
            return null;

        var tables = NPCRoleConf.Instance;
        if (tables.Find(snpc.npcidx) is not { } row)
        {
            LogMgr.LogError(LogMgr.LOG_DEVELOPER, $"npc_conf not found:{snpc.npcidx}", true);
            return null;
        }
        int group = NPCRoleConf.GetAttrIdx(snpc, row);
        float reference = NPCRoleConf.GetAttrRefIdx(snpc, row);
        var strength = mParent == null ? null : SceneConfMgr.Instance.GetSceneAttrClient(mParent.SceneIdx);
        var attr = tables.GetAttr(
            group,
            reference,
            fLvl,
            strength?.npc_str_atk ?? 1,
            strength?.npc_str_def ?? 1,
            strength?.npc_str_hp ?? 1
        );
        if (attr == null)
        {
            LogMgr.LogError(LogMgr.LOG_DEVELOPER, $"Attr not found:{row.idx}", true);
            return null;
        }

        var role = new GameRole(new Entity.Role { Id = nNPCID, Cls = row.actid });
        role.SetMainAttr(
            new RoleBattleAttr
            {
                lvl = (int)MathF.Round(fLvl),
                hp = attr.Hp,
                atk = attr.Atk,
                def = attr.Def,
                crir = attr.Crir,
                criv = attr.Criv,
                dodge = attr.Miss,
            }
        );
        var npc = NPC.Create(role, row, mParent);
        npc.GroupID = nGroup;
        npc.mSceneNPCConf = snpc;
        npc.nAttrIdx = group;
        npc.fAttrRef = reference;
        npc.vInitPos = pos;
        if (!TryBuild(npc))
            return null;

        if (npc.mPlayerObj.IsAlive())
            npc.mPlayerObj.SetFaceForce(fFace);
        Add(npc);
        return npc;
    }

    /// <summary>
    /// Builds the NPC. If that fails, logs the error and returns false, so that the other NPCs of the wave still come.
    /// </summary>
    static bool TryBuild(NPC npc)
    {
        try
        {
            npc.Build();
            return true;
        }
        catch (Exception e)
        {
            LogMgr.LogOnce(LogMgr.LOG_DEVELOPER, $"NPC {npc.mRoleNPCConf?.idx} cannot be built: {e}");
            if (npc.mPlayerGO.IsAlive())
                Engine.Destroy(npc.mPlayerGO);
            return false;
        }
    }
}
