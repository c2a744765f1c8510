namespace Orvel;

/// <summary>A pit in the stage. Notifies the battle, every frame, of each character in the pit.</summary>
public sealed class SceneFallZone : SceneZone
{
    /// <summary>
    /// What is to happen when the player's hero falls in. The zone only passes this on: the battle's script carries it
    /// out.
    /// </summary>
    public eSceneFallProc mFallProcSelf = eSceneFallProc.respawn_to_wp;

    /// <summary>Like <see cref="mFallProcSelf"/>, for all other characters.</summary>
    public eSceneFallProc mFallProcEnemy = eSceneFallProc.npc_default;

    public override void DoUpdate(float dt)
    {
        if (!Node.IsLive || Battle.Cur is not { } battle)
            return;

        foreach (var pl in battle.Characters)
            if (_CheckPlayerInZone(pl))
                battle.NotifyPlayerFall(pl, (int)(pl.IsSelf() ? mFallProcSelf : mFallProcEnemy));
    }

    /// <summary>Whether the character is in the pit, or has fallen through all of it since the last frame.</summary>
    public override bool _CheckPlayerInZone(PlayerObj plo)
    {
        var at = plo.GetPos();
        var before = at with { Y = at.Y + plo.LastDrop };
        float middle = Node.Position.Y;
        bool fellThrough = before.Y > middle && at.Y < middle && !CheckPointInZone2D(before);
        return CheckPointInZone2D(fellThrough ? at with { Y = middle } : at);
    }
}
