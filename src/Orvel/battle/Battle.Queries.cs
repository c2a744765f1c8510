namespace Orvel;

/// <summary>Who is in the fight, in the order of the roster. Lists are made anew for each question.</summary>
public partial class Battle
{
    /// <summary>The other side of 1 and 2; all others are for themselves.</summary>
    public static int NegativeTeam(int nTeam) => nTeam switch { 1 => 2, 2 => 1, _ => nTeam };

    public override PlayerObj? GetSelfPlayer() => mBattleUserSelf.mCurPlayer;
    public PlayerObj? GetLastDeadNPC() => mLastKillNPC;

    public PlayerList GetAllActivePlayers() => new();
    public PlayerList GetAllMainPlayers() => new();
    public PlayerList GetAllNPCs() => new();
    /// <summary>The dead, too.</summary>
    public PlayerList GetNPCs() => new();
    public PlayerList GetAllEnemys() => new();
    public PlayerList GetAllAllys() => new();
    public PlayerObj? GetBoss() => null;
    public PlayerObj? GetNPCBySerial(int serial) => null;
    public PlayerList GetNPCListBySerial(int serial) => new();
    /// <summary>The dead, too.</summary>
    public PlayerList GetNPCListByGroup(int group) => new();
    public PlayerList GetNPCListByCls(int cls) => new();
    public PlayerList GetPlayerListBySummoner(long summoner) => new();
    public int GetPlayerCountBySummoner(long summoner) => 0;
    public PlayerObj? GetPlayerBySummonerAndTag(long summoner, string tag) => null;
    public PlayerObj? GetPlayerByModelName(string model) => null;
    public PlayerObj? GetPlayerByIDWithParams(long id, object? oFps) => null;
    /// <summary>Those who live, and those who are still to come.</summary>
    public int GetNPCGroupRemain(int group) => 0;
}
