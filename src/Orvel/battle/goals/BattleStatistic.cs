namespace Orvel;

/// <summary>What a battle counts for its goals.</summary>
public sealed class BattleStatistic(Battle owner)
{
    public readonly Battle mOwner = owner;

    /// <summary>Deaths in the enemy team.</summary>
    public int nEnemyDieCount;

    /// <summary>Characters of any team that the player's team has killed.</summary>
    public int nSelfTeamKillCount;

    /// <summary>How often a group of NPCs has been cleared.</summary>
    public int nClearedGroupCount;

    public void Clear()
    {
        nEnemyDieCount = 0;
        nSelfTeamKillCount = 0;
        nClearedGroupCount = 0;
    }

    public void OnPlayerDamage(PlayerObj? attacker, PlayerObj? target, PlayerHitResult hitres)
    {
        if (attacker.IsAlive())
        {
            attacker.mStatistics?.OnHitOther(attacker, target, hitres);
            if (attacker.mBattleUser is { } user)
                user.mStatistics.OnHitOther(attacker, target, hitres);
            else
                BattleUserStatistics.CountTaken(target, hitres); // enemies have no user
        }
        if (target.IsAlive())
            target.mStatistics?.OnBehit(hitres);
    }

    public void OnPlayerKill(Player? killer, Player? dead)
    {
        if (dead?.mPlayerObj is not { } victim || !victim.IsAlive())
            return;

        if (victim.GetTeam() == Teams.Enemy)
            nEnemyDieCount++;
        if (killer?.mPlayerObj is { } winner && winner.IsAlive() && winner.GetTeam() == Teams.Own)
            nSelfTeamKillCount++;
    }

    public void OnNPCGroupClear(int group) => nClearedGroupCount++;
}
