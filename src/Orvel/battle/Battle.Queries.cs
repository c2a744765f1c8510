namespace Orvel;

// Queries about who is in the battle, in the order of the roster. They find only living characters, unless a name or
// summary says otherwise. Each list is a new one.
public partial class Battle
{
    internal RosterWalk Characters => new(mPlayerManager);

    /// <summary>The opposing team of the two <see cref="Teams"/>; any other number is returned as it is.</summary>
    public static int NegativeTeam(int nTeam) =>
        nTeam switch
        {
            Teams.Own => Teams.Enemy,
            Teams.Enemy => Teams.Own,
            _ => nTeam,
        };

    /// <summary>The hero whom the player steers, dead or alive.</summary>
    public override PlayerObj? GetSelfPlayer() => mBattleUserSelf.mCurPlayer;

    public PlayerObj? GetLastDeadNPC() => mLastKillNPC;

    public PlayerList GetAllActivePlayers() => All(Lives);

    /// <summary>The living heroes who were not summoned.</summary>
    public PlayerList GetAllMainPlayers() => All(static pl => Lives(pl) && pl.mOwner is not NPC && !pl.IsSummoned());

    public PlayerList GetAllNPCs() => All(static pl => Lives(pl) && pl.mOwner is NPC);

    /// <summary>All NPCs, including scene objects and the dead.</summary>
    public PlayerList GetNPCs() => All(static pl => pl.mOwner is NPC);

    /// <summary>All living characters that are not on the player's team, including scene objects.</summary>
    public PlayerList GetAllEnemys() => All(static pl => Lives(pl) && pl.GetTeam() != Teams.Own);

    /// <summary>All living characters on the player's team, including the hero.</summary>
    public PlayerList GetAllAllys() => All(static pl => Lives(pl) && pl.GetTeam() == Teams.Own);

    public PlayerObj? GetBoss() => First(static pl => Lives(pl) && NpcType.IsBoss(pl));

    /// <summary>
    /// The character that the star condition "FriendHPAbove" checks: the one with the id <see cref="FriendId"/>, else
    /// the first on the player's team that is neither the user's own hero nor summoned. After the friend's death,
    /// nobody else becomes the friend.
    /// </summary>
    internal PlayerObj? Friend =>
        fallenFriend != null
            ? fallenFriend.mPlayerObj
            : GetPlayerByID(FriendId)
                ?? First(static pl => pl.GetTeam() == Teams.Own && pl.mBattleUser == null && !pl.IsSummoned());

    /// <summary>The first living NPC that was made from this row of "SceneNPC".</summary>
    public PlayerObj? GetNPCBySerial(int serial)
    {
        // The triggers of the level logic call this in every frame, and a lambda would allocate each time.
        foreach (var character in Characters)
            if (Lives(character) && HasSerial(character, serial))
                return character;
        return null;
    }

    public PlayerList GetNPCListBySerial(int serial) => All(pl => Lives(pl) && HasSerial(pl, serial));

    /// <summary>The NPCs of that group, the dead too.</summary>
    public PlayerList GetNPCListByGroup(int group) => All(pl => pl.mOwner is NPC npc && npc.GroupID == group);

    /// <summary>
    /// The living NPCs whose role has that class. The class of a plain NPC is the number of its row in "RoleNPC"; that
    /// of an NPC that looks like a hero is its group of acts.
    /// </summary>
    public PlayerList GetNPCListByCls(int cls) =>
        All(pl => Lives(pl) && pl.mOwner is NPC && pl.GetRole()?.RoleCls == cls);

    public PlayerList GetPlayerListBySummoner(long summoner) => All(pl => Lives(pl) && pl.lSummonerID == summoner);

    /// <summary>How many summons of that character can be targets.</summary>
    public int GetPlayerCountBySummoner(long summoner)
    {
        int count = 0;
        foreach (var character in Characters)
            if (character.lSummonerID == summoner && character.IsValidTarget())
                count++;
        return count;
    }

    /// <summary>
    /// The first summon of that character that can be a target and whose variable "SummonTag" is that tag.
    /// </summary>
    public PlayerObj? GetPlayerBySummonerAndTag(long summoner, string tag) =>
        First(pl => pl.lSummonerID == summoner && pl.IsValidTarget() && pl.mFps.GetS("SummonTag") == tag);

    /// <summary>The first character with that model file. It may be a dead hero.</summary>
    public PlayerObj? GetPlayerByModelName(string model) =>
        First(pl => pl.IsValid() && pl.mOwner.GetRoleModelFileName() == model);

    /// <summary>Finds a character by its id, dead or alive, in the roster and in <see cref="lstHiddenNPC"/>.</summary>
    public override PlayerObj? GetPlayerByID(long id)
    {
        if (base.GetPlayerByID(id) is { } found)
            return found;

        foreach (var hidden in lstHiddenNPC)
            if (hidden.lID == id)
                return hidden.mPlayerGO.IsAlive() ? hidden.mPlayerObj : null;
        return null;
    }

    /// <summary>
    /// Like <see cref="GetPlayerByID"/>, but a character that no longer takes part, such as a dead NPC, is found only
    /// with the option "dead=1".
    /// </summary>
    public PlayerObj? GetPlayerByIDWithParams(long id, object? oFps)
    {
        var found = GetPlayerByID(id);
        if (found is not { mOwner.bRemoveFromMainLogic: true })
            return found;

        bool wantsDead = FunctionParamSet.AutoConvertFrom(oFps)?.SafeI("dead", 0) == 1;
        return wantsDead ? found : null;
    }

    /// <summary>How many NPCs of that group are alive or still to be spawned.</summary>
    public int GetNPCGroupRemain(int group)
    {
        int count = 0;
        foreach (var character in Characters)
            if (Lives(character) && character.mOwner is NPC { bRemoveFromMainLogic: false } npc && npc.GroupID == group)
                count++;
        foreach (var process in lstNPCSpawnProcess)
            if (process.GetGroup() == group)
                count += process.GetQueueCount();
        return count;
    }

    static bool Lives(PlayerObj character) => !character.IsHPZero;

    static bool HasSerial(PlayerObj character, int serial) =>
        character.mOwner is NPC npc && npc.mSceneNPCConf?.serial == serial;

    PlayerObj? First(Predicate<PlayerObj> fits)
    {
        foreach (var character in Characters)
            if (fits(character))
                return character;
        return null;
    }

    PlayerList All(Predicate<PlayerObj> fits)
    {
        var found = new PlayerList();
        foreach (var character in Characters)
            if (fits(character))
                found.Add(character);
        return found;
    }
}
