/*
 * Zones register here when enabled during a game mode; ProcPlayerCarry then measures how far each
 * has moved and passes that on to living characters in its box.
 */
namespace Orvel;

/// <summary>Moves characters along with the <see cref="GameSceneCarrierZone"/> in which they stand.</summary>
public sealed class GameSceneCarrierMgr(GameMode? md)
{
    public readonly List<GameSceneCarrierZone> lstZones = [];
    public GameMode? mOwner = md;

    public void RegZone(GameSceneCarrierZone z)
    {
        // A duplicate would stay behind after UnregZone, which removes one entry.
        if (!lstZones.Contains(z))
            lstZones.Add(z);
    }

    public void UnregZone(GameSceneCarrierZone z) => lstZones.Remove(z);

    public void ProcPlayerCarry(float tm)
    {
        if (mOwner?.mPlayerManager?.lstPlayers is not { } players)
            return;

        for (int i = 0; i < lstZones.Count; i++)
        {
            var zone = lstZones[i];
            // Has to come before the players: it sets the vLastDeltaPos that they receive.
            zone.DoUpdate();
            for (int k = 0; k < players.Count; k++)
                if (players[k].mPlayerObj is { } pl && pl.IsAlive())
                    _ProcOneCarrierAndPlayer(zone, pl);
        }
    }

    public void _ProcOneCarrierAndPlayer(GameSceneCarrierZone z, PlayerObj pl)
    {
        // The box is tested where the zone is now, after its movement.
        if (new Box(z.vMin, z.vMax).Contains(pl.GetPos()))
            pl.AddMove(z.vLastDeltaPos);
    }
}
