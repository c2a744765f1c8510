namespace Orvel;

/// <summary>Who and what is brought into a fight.</summary>
public partial class Battle
{
    public BattleUser CreateSelfBattleUser(GameUser? usr) => mBattleUserSelf;
    public GameRole? GetGameRoleForNewPlayerMajor(ModeHeroSkillAssignQueryResult? query, GameRole? role) => null;
    public PlayerObj? BuildPVESelfPlayerList_Default(GameUser? usr) => null;
    public PlayerObj? BuildPlayerSelfByTempRoleConf(List<TempLineupBaseConf> rows) => null;
    public long GenerateSummonPlayerMajorID() => ++nCurSummonPlayerMajorSerial;
    public PlayerObj? SpawnPlayerSummon(PlayerObj plSrc, Vector3 pos, float face, int eLoad, GameRole? role) => null;
    public virtual PlayerObj? SpawnAllyPlayerMajor(GameUser? usr) => null;
    public virtual void OnPostBuildingPlayerSkill(PlayerObj? plo, PlayerBattleSkillMgr? skills) { }

    public virtual List<GameUser> GetPlayingUsers() => [];
    public virtual BattleUser? GetBattleUserByID(long id) => null;
    public virtual List<BattleUser> GetBattleUserList() => [mBattleUserSelf];
    public int GetPlayerMajorSelfCount() => 0;
    public PlayerObj? GetPlayerMajorSelfByIndex(int index) => null;
    public PlayerObj? GetPlayerMajorSelfByCls(int cls) => null;
    public PlayerList GetPlayerMajorSelfList() => new();

    public PlayerObj? SpawnNPC(int npcidx, int group, int lvl, Vector3 pos, float face, object? oFps) => null;
    public PlayerObj? SpawnSceneNPCInstance(int serial, int group, Vector3 pos, float face, object? oFps) => null;
    public NPC? SpawnNPCAndSend(SceneNpcConfItem conf, float lvl, int group, Vector3 pos, float face) => null;
    public PlayerObj? CreateHiddenNPC(int npcidx, int lvl, float fStrength) => null;
    public PlayerObj? CreateHiddenNPC_Imp(long id, int npcidx, float lvl, float fStrength) => null;
    public void RegNPCSpawnProcess(IBattleNPCSpawnProcess process) { }
    public void UnregNPCSpawnProcess(IBattleNPCSpawnProcess process) { }

    public void AddWeaponObjToScene(WeaponObj? wpn) { }
    public virtual Node? SpawnPubEffect_Sync(string sRes, Vector3 pos, float face, int id) => null;
    public bool RemovePubEffect_Sync(string sRes) => base.RemovePubEffect(sRes);
    public void ScreenColorAnimate(float fDuration, Color clStart, Color clEnd) { }
    public ShootObj? CreateShoot(PlayerObj? attacker, int nShootIdx, Vector3 vStartPos, Vector3 vDir, object? oFps, float fDamScale) => null;
    public void RemoveAllShoot() { }
    public void SpawnDropGold(int nCount, Vector3 pos, float face) { }

    public void InstantKill(PlayerObj? plo) { }
    public void InstantKillQuiet(PlayerObj? plo) { }
    public void InstantKillAEnemy() { }
    public void DestroyAllEnemyQuiet() { }
    public void PlayerForceBehit(PlayerObj? plTarget, int nHitPro, SkillItem? skit, PlayerObj? plAttacker, float fDamageScale) { }
    public PlayerHitResult? PlayerForceBehit_Sync(PlayerObj? plTarget, int nHitPro, SkillItem? skit, PlayerObj? plAttacker) => null;
}
