namespace Orvel;

/// <summary>A hole in the stage: in every step it tells the battle who is in it.</summary>
public sealed class SceneFallZone : SceneZone
{
    /// <summary>What the battle's script is told to do with the player's hero.</summary>
    public eSceneFallProc mFallProcSelf = eSceneFallProc.respawn_to_wp;

    /// <summary>What it is told to do with anybody else.</summary>
    public eSceneFallProc mFallProcEnemy = eSceneFallProc.npc_default;

    public override void DoUpdate(float dt)
    {
        if (!Node.IsLive || Battle.Cur is not { } battle)
            return;

        foreach (var pl in battle.Characters)
            if (_CheckPlayerInZone(pl))
                battle.NotifyPlayerFall(pl, (int)(pl.IsSelf() ? mFallProcSelf : mFallProcEnemy));
    }
}
