namespace Orvel;

// Spawns characters, weapons, effects, projectiles and drops.
public partial class Battle
{
    const int GoldItem = 501001;

    public BattleUser CreateSelfBattleUser(GameUser? usr)
    {
        mBattleUserSelf.Init(usr);
        return mBattleUserSelf;
    }

    /// <summary>
    /// A copy of the role, with the attributes of its user added to its own; null if there is no role.
    /// </summary>
    public GameRole? GetGameRoleForNewPlayerMajor(ModeHeroSkillAssignQueryResult? query, GameRole? role)
    {
        if (role == null)
            return null;

        var copy = role.Clone();
        copy.mAttr.AddUpdate(PlayerUtils.CalculateAttrByHeroAssign(query, role).attrTotal, false, 0);
        return copy;
    }

    /// <summary>Spawns the heroes of the user's line-up, and lets the player steer the first.</summary>
    public PlayerObj? BuildPVESelfPlayerList_Default(GameUser? usr)
    {
        mBattleUserSelf.Clear();
        if (usr == null)
            return null;

        SpawnLineup(LineupOf(usr), withWeapons: true);
        if (mBattleUserSelf.At(0) is not { } first)
            return null;

        first.SetFaceForce(0);
        SetPlayerSelf(first);
        first.SetAction(ActIds.Born, ActOverride.WhenUnhurt);
        TellOfSelf(first);
        return first;
    }

    /// <summary>
    /// Spawns heroes that the stage lends. Heroes whom the user already has in the battle stay, and the player steers
    /// the first of them. If there are none, he steers the first lent one.
    /// </summary>
    public PlayerObj? BuildPlayerSelfByTempRoleConf(List<TempLineupBaseConf> rows)
    {
        if (rows.Count == 0)
            return null;

        var lineup = PlayerHeroSkillAssignUtils.EmptyRoleSkillAssignBySceneCate(SceneConf?.Cate ?? 0, 0);
        for (int i = 0; i < rows.Count; i++)
        {
            var role = SceneTempLineupConf.TempRoleConfToRole(rows[i]);
            role.src.Id = GenerateSummonPlayerMajorID();
            lineup.SetMainRole(i, role);
        }
        SpawnLineup(lineup, withWeapons: false);
        if (mBattleUserSelf.At(0) is not { } first)
            return null;

        first.SetAction(ActIds.Born, ActOverride.WhenUnhurt);
        SetPlayerSelf(first);
        TellOfSelf(first);
        return first;
    }

    /// <summary>The heroes, assists and tech balls that the user has chosen for stages of this category.</summary>
    ModeHeroSkillAssignQueryResult LineupOf(GameUser user) =>
        PlayerHeroSkillAssignUtils.QueryRoleSkillAssignBySceneCate(user, SceneConf?.Cate ?? 0, 0);

    void SpawnLineup(ModeHeroSkillAssignQueryResult lineup, bool withWeapons)
    {
        var entrance = Entrance?.GetPos() ?? default;
        for (int i = 0; i < lineup.MainRoleCount; i++)
        {
            if (GetGameRoleForNewPlayerMajor(lineup, lineup.GetMainRole(i)) is not { } role)
                continue;
            if (mPlayerManager?.SpawnPlayerMajor(role, this) is not { } hero)
                continue;

            hero.mParamEx.qHeroAssign = lineup;
            hero.mParamEx.eAnmRes = Player.PlayerCreateParamEx.OwnHeroAnimations;
            if (withWeapons)
                hero.mParamEx.itWeapon = role.GetItemByField((int)ClientDef.ItemField.ITEM_FIELD_ROLE_WEAPON);
            hero.vInitPos = entrance;
            hero.Build();
            hero.SetTeam(Teams.Own);
            mBattleUserSelf.AddPlayer(hero.mPlayerObj);
        }
    }

    void TellOfSelf(PlayerObj self)
    {
        Tell("OnPlayerSelfSet", ScriptUtils.GetParams1(self));
        Tell("OnPlayerSelfSetPostProc", ScriptUtils.GetParams1(self));
        Raise(ClientDef.SceneEvent.EVENT_MAINROLE_CREATE);
    }

    public long GenerateSummonPlayerMajorID() => ++nCurSummonPlayerMajorSerial;

    /// <summary>
    /// Summons a copy of the role to assist <paramref name="plSrc"/>, on the same team. The HUD steers the copy
    /// together with the player's hero, unless <see cref="PlayerInput_Self.bEnableUIInput"/> of the copy is set to
    /// false. Null if the summon fails, for instance because the roster is full.
    /// </summary>
    public PlayerObj? SpawnPlayerSummon(PlayerObj plSrc, Vector3 pos, float face, int eLoad, GameRole? role)
    {
        if (role == null)
            return null;

        var copy = role.Clone();
        copy.src.Id = GenerateSummonPlayerMajorID();
        if (mPlayerManager?.SpawnPlayerMajor(copy, this) is not { } hero)
            return null;

        hero.mParamEx.eAnmRes = eLoad;
        hero.mParamEx.lOwnerID = plSrc.GetID();
        hero.mParamEx.qHeroAssign = plSrc.mOwner.mParamEx.qHeroAssign;
        hero.Build();
        hero.SetTeam(plSrc.GetTeam());
        if (hero.mPlayerObj is not { } made || !made.IsAlive())
            return null;

        made.SetPos(pos);
        made.SetFace(face);
        if (made is PlayerMajorObj)
            made.mBattleSkills?.BuildNonItemSkillChain();
        return made;
    }

    /// <summary>
    /// Spawns that user's current hero on the player's team. The HUD steers it like a summon, see
    /// <see cref="SpawnPlayerSummon"/>.
    /// </summary>
    public virtual PlayerObj? SpawnAllyPlayerMajor(GameUser? usr)
    {
        if (usr?.GetCurRole() is not { } role || mPlayerManager?.SpawnPlayerMajor(role, this) is not { } hero)
            return null;

        hero.Build();
        hero.SetTeam(Teams.Own);
        return hero.mPlayerObj;
    }

    /// <summary>Lets the scripts add to a character's skills, except for summons and NPCs.</summary>
    public virtual void OnPostBuildingPlayerSkill(PlayerObj? plo, PlayerBattleSkillMgr? skills)
    {
        if (plo.IsAlive() && skills != null && plo is not NPCObj && !plo.IsSummoned())
            Tell("OnPostBuildingPlayerSkill", ScriptUtils.GetParams2(plo, skills));
    }

    public virtual List<GameUser> GetPlayingUsers() => GetSelfPlayer() is { mOwner.ParentUser: { } user } ? [user] : [];

    public virtual BattleUser? GetBattleUserByID(long id) => mBattleUserSelf.id == id ? mBattleUserSelf : null;

    public virtual List<BattleUser> GetBattleUserList() => [mBattleUserSelf];

    public int GetPlayerMajorSelfCount() => mBattleUserSelf.Count;

    public PlayerObj? GetPlayerMajorSelfByIndex(int index) => mBattleUserSelf.At(index);

    public PlayerObj? GetPlayerMajorSelfByCls(int cls) => mBattleUserSelf.FindByCls(cls);

    public PlayerList GetPlayerMajorSelfList() => mBattleUserSelf.GetPlayerList();

    /// <summary>
    /// Spawns an NPC from a row of "RoleNPC" alone, without one of "SceneNPC". Options: "attr", "attrref", "Summoner".
    /// </summary>
    public PlayerObj? SpawnNPC(int npcidx, int group, int lvl, Vector3 pos, float face, object? oFps)
    {
        var fps = FunctionParamSet.AutoConvertFrom(oFps);
        nCurSummonNPCSerial++; // skips an id; scripts may rely on the numbers
        var row = new SceneNpcConfItem
        {
            npcidx = npcidx,
            attr = fps?.SafeI("attr", 1) ?? 1,
            attrref = fps?.SafeI("attrref", 1) ?? 1,
        };
        if (SpawnNPCAndSend(row, lvl, group, pos, face)?.mPlayerObj is not { } made)
            return null;

        if (fps != null)
            made.lSummonerID = fps.SafeL("Summoner", 0);
        return made;
    }

    /// <summary>
    /// Spawns an NPC from its row in "SceneNPC", at the level that the chapter sets for this stage. Options:
    /// "Summoner", "PickItemGroup".
    /// </summary>
    public PlayerObj? SpawnSceneNPCInstance(int serial, int group, Vector3 pos, float face, object? oFps)
    {
        if (SceneNpcConf.Instance.GetNPC(serial) is not { } row)
            return null;

        nCurSummonNPCSerial++;
        float level = SceneUtils.GetLvlFromChapter(GameContext.mClient?.mChapterRun.mChapConf?.chconf, SceneIdx);
        if (SpawnNPCAndSend(row.Clone(), level, group, pos, face) is not { mPlayerObj: { } made } npc)
            return null;
        if (FunctionParamSet.AutoConvertFrom(oFps) is not { } fps)
            return made;

        made.lSummonerID = fps.SafeL("Summoner", 0);
        int dropGroup = fps.SafeI("PickItemGroup", 0);
        if (dropGroup != 0)
            npc.nDropPickItemGroup = dropGroup;
        return made;
    }

    /// <summary>Spawns an NPC under the next id; null if that fails. Despite its name, it sends nothing.</summary>
    public NPC? SpawnNPCAndSend(SceneNpcConfItem conf, float lvl, int group, Vector3 pos, float face)
    {
        int id = ++nCurSummonNPCSerial;
        if (IsReleased || GetNPCBySn(id) != null)
            return null;

        var npc = mPlayerManager?.SpawnBySceneNPCConf(id, lvl, group, pos, face, conf);
        npc?.InitBornUstateAndTrigger();
        return npc;
    }

    /// <summary>
    /// Adds an NPC to <see cref="lstHiddenNPC"/>; <paramref name="fStrength"/> is a factor on its attack.
    /// </summary>
    public PlayerObj? CreateHiddenNPC(int npcidx, int lvl, float fStrength) =>
        CreateHiddenNPC_Imp(++nCurSummonNPCSerial, npcidx, lvl, fStrength);

    public PlayerObj? CreateHiddenNPC_Imp(long id, int npcidx, float lvl, float fStrength)
    {
        if (NPCRoleConf.Instance.Find(npcidx) is not { } row)
            return null;

        if (NPCRoleConf.Instance.GetAttrNoRef(row.attr != 0 ? row.attr : row.idx, lvl) is not { } attr)
        {
            LogMgr.LogError(LogMgr.LOG_FUNCTION, $"Attr npc not found:{row.idx}", true);
            return null;
        }
        var role = new GameRole(new Entity.Role { Id = id, Cls = row.actid });
        role.SetMainAttr(
            new RoleBattleAttr
            {
                lvl = (int)MathF.Round(lvl),
                hp = attr.Hp,
                atk = (int)MathF.Round(attr.Atk * fStrength),
                def = attr.Def,
                crir = attr.Crir,
                criv = attr.Criv,
            }
        );
        var npc = new NPCHidden(role, row, this);
        npc.Build();
        lstHiddenNPC.Add(npc);
        return npc.mPlayerObj;
    }

    public void RegNPCSpawnProcess(IBattleNPCSpawnProcess process)
    {
        if (!lstNPCSpawnProcess.Contains(process))
            lstNPCSpawnProcess.Add(process);
    }

    public void UnregNPCSpawnProcess(IBattleNPCSpawnProcess process) => lstNPCSpawnProcess.Remove(process);

    public override WeaponObj? SpawnWeaponObj(string sModel, int nActType)
    {
        var weapon = base.SpawnWeaponObj(sModel, nActType);
        AddWeaponObjToScene(weapon);
        return weapon;
    }

    public void AddWeaponObjToScene(WeaponObj? wpn)
    {
        if (wpn.IsAlive() && !lstWeaponObj.Contains(wpn))
            lstWeaponObj.Add(wpn);
    }

    public override Node? SpawnPubEffect(string sRes, Vector3 pos, float nFace) =>
        SpawnPubEffect_Sync(sRes, pos, nFace, 0);

    /// <summary>
    /// Starts the effect <paramref name="sRes"/>, which gets a new id. If <paramref name="id"/> is not 0, and a running
    /// effect has this id and the same name, does nothing and returns null.
    /// </summary>
    public virtual Node? SpawnPubEffect_Sync(string sRes, Vector3 pos, float face, int id)
    {
        bool isShown =
            id != 0 && mPubEffContainer.IsAlive() && mPubEffContainer.FindEfObjByIDGen(id)?.Node.Name == sRes;
        if (isShown)
            return null;

        return SpawnPubEffectRotOrFace(sRes, pos, face, Quaternion.Identity);
    }

    public bool RemovePubEffect_Sync(string sRes) => RemovePubEffect(sRes);

    /// <summary>Tints the whole screen, going from one colour to the other.</summary>
    public void ScreenColorAnimate(float fDuration, Color clStart, Color clEnd)
    {
        var overlay = EfOverlayRoot.mCurRoot;
        if (overlay.IsAlive() && overlay.mDefaultBG.IsAlive())
            overlay.mDefaultBG.Play(fDuration, clStart, clEnd);
    }

    /// <summary>Fires a projectile by its id. Options: "target", or the point "tx", "ty", "tz"; "skill".</summary>
    public ShootObj? CreateShoot(
        PlayerObj? attacker,
        int nShootIdx,
        Vector3 vStartPos,
        Vector3 vDir,
        object? oFps,
        float fDamScale
    )
    {
        var fps = FunctionParamSet.AutoConvertFrom(oFps);
        var target = fps?.Get("target") as Component;
        bool namesPoint = (fps?.Get("tx") ?? fps?.Get("ty") ?? fps?.Get("tz")) != null;
        return mShootMgr?.Fire(
            nShootIdx,
            new()
            {
                mPlayer = attacker,
                vInitPos = vStartPos,
                vDir = vDir,
                fDamageScale = fDamScale,
                compTarget = target,
                vTargetPos = fps == null ? default : new(fps.SafeF("tx", 0), fps.SafeF("ty", 0), fps.SafeF("tz", 0)),
                HasPoint = target == null && namesPoint,
                mSkSS = SkillStartSrcSt.CreateFromPlayerAndSkit(attacker, fps?.Get("skill") as SkillItem),
                fps = null, // not the options above: here, "tx" would be an offset from the target
            }
        );
    }

    public void RemoveAllShoot() => mShootMgr?.Clear();

    /// <summary>
    /// Drops one coin, whatever the count. Null if that fails, for instance because the scene has no
    /// <see cref="ItemDropRoot"/>.
    /// </summary>
    public ItemDropObj? SpawnDropGold(int nCount, Vector3 pos, float face) =>
        mItemDropMgr.SpawnItem(GoldItem, pos, face);
}
