namespace Orvel;

// Who is in the fight, in the order of the roster. Lists are made anew for each question.
public partial class Battle
{
    /// <summary>The other side of 1 and 2; all others are for themselves.</summary>
    public static int NegativeTeam(int nTeam) =>
        nTeam switch
        {
            Teams.Own => Teams.Enemy,
            Teams.Enemy => Teams.Own,
            _ => nTeam,
        };

    public override PlayerObj? GetSelfPlayer() => mBattleUserSelf.mCurPlayer;

    public PlayerObj? GetLastDeadNPC() => mLastKillNPC;

    public PlayerList GetAllActivePlayers() => All(0, static (pl, _) => Lives(pl));

    public PlayerList GetAllMainPlayers() =>
        All(0, static (pl, _) => Lives(pl) && pl.mOwner is not NPC && !pl.IsSummoned());

    public PlayerList GetAllNPCs() => All(0, static (pl, _) => Lives(pl) && pl.mOwner is NPC);

    /// <summary>The dead, too.</summary>
    public PlayerList GetNPCs() => All(0, static (pl, _) => pl.mOwner is NPC);

    public PlayerList GetAllEnemys() => All(0, static (pl, _) => Lives(pl) && pl.GetTeam() != Teams.Own);

    public PlayerList GetAllAllys() => All(0, static (pl, _) => Lives(pl) && pl.GetTeam() == Teams.Own);

    public PlayerObj? GetBoss() => First(0, static (pl, _) => Lives(pl) && NpcType.IsBoss(pl));

    public PlayerObj? GetNPCBySerial(int serial) =>
        First(serial, static (pl, serial) => Lives(pl) && pl.mOwner is NPC npc && npc.mSceneNPCConf?.serial == serial);

    public PlayerList GetNPCListBySerial(int serial) =>
        All(serial, static (pl, serial) => Lives(pl) && pl.mOwner is NPC npc && npc.mSceneNPCConf?.serial == serial);

    /// <summary>The dead, too.</summary>
    public PlayerList GetNPCListByGroup(int group) =>
        All(group, static (pl, group) => pl.mOwner is NPC npc && npc.GroupID == group);

    public PlayerList GetNPCListByCls(int cls) =>
        All(cls, static (pl, cls) => Lives(pl) && pl.mOwner is NPC && pl.cls == cls);

    public PlayerList GetPlayerListBySummoner(long summoner) =>
        All(summoner, static (pl, summoner) => Lives(pl) && pl.lSummonerID == summoner);

    public int GetPlayerCountBySummoner(long summoner)
    {
        int count = 0;
        for (int i = 0; i < mPlayerManager?.Count; i++)
            if (mPlayerManager.At(i).mPlayerObj is { } pl && pl.lSummonerID == summoner && pl.IsValidTarget())
                count++;
        return count;
    }

    public PlayerObj? GetPlayerBySummonerAndTag(long summoner, string tag) =>
        First(
            (summoner, tag),
            static (pl, wanted) =>
                pl.lSummonerID == wanted.summoner && pl.IsValidTarget() && pl.mFps.GetS("SummonTag") == wanted.tag
        );

    public PlayerObj? GetPlayerByModelName(string model) =>
        First(model, static (pl, model) => pl.IsValid() && pl.mOwner.GetRoleModelFileName() == model);

    /// <summary>Also those who only act for the stage.</summary>
    public override PlayerObj? GetPlayerByID(long id)
    {
        if (base.GetPlayerByID(id) is { } found)
            return found;

        for (int i = 0; i < lstHiddenNPC.Count; i++)
            if (lstHiddenNPC[i].lID == id)
                return lstHiddenNPC[i].mPlayerGO.IsAlive() ? lstHiddenNPC[i].mPlayerObj : null;
        return null;
    }

    /// <summary>Whoever has died and waits to go is found only with "dead=1".</summary>
    public PlayerObj? GetPlayerByIDWithParams(long id, object? oFps) =>
        GetPlayerByID(id) is { } pl
        && (!pl.mOwner.bRemoveFromMainLogic || FunctionParamSet.AutoConvertFrom(oFps)?.SafeI("dead", 0) == 1)
            ? pl
            : null;

    /// <summary>Those who live, and those who are still to come.</summary>
    public int GetNPCGroupRemain(int group)
    {
        int count = 0;
        for (int i = 0; i < mPlayerManager?.Count; i++)
            if (
                mPlayerManager.At(i) is NPC { bRemoveFromMainLogic: false, mPlayerObj: { } pl } npc
                && npc.GroupID == group
                && Lives(pl)
            )
                count++;
        for (int i = 0; i < lstNPCSpawnProcess.Count; i++)
            if (lstNPCSpawnProcess[i].GetGroup() == group)
                count += lstNPCSpawnProcess[i].GetQueueCount();
        return count;
    }

    static bool Lives(PlayerObj pl) => pl.IsAlive() && !pl.IsHPZero;

    PlayerObj? First<T>(T wanted, Func<PlayerObj, T, bool> fits)
    {
        for (int i = 0; i < mPlayerManager?.Count; i++)
            if (mPlayerManager.At(i).mPlayerObj is { } pl && pl.IsAlive() && fits(pl, wanted))
                return pl;
        return null;
    }

    PlayerList All<T>(T wanted, Func<PlayerObj, T, bool> fits)
    {
        var found = new PlayerList();
        for (int i = 0; i < mPlayerManager?.Count; i++)
            if (mPlayerManager.At(i).mPlayerObj is { } pl && pl.IsAlive() && fits(pl, wanted))
                found.Add(pl);
        return found;
    }
}
