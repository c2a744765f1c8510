namespace Orvel;

/// <summary>A pit in the stage. In every step it notifies the battle of each character in it.</summary>
public sealed class SceneFallZone : SceneZone
{
    /// <summary>The kind of fall that the battle's script gets for the player's hero.</summary>
    public eSceneFallProc mFallProcSelf = eSceneFallProc.respawn_to_wp;

    /// <summary>The kind of fall that the script gets for any other character.</summary>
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
