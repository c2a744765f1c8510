using Vorn.Lua;

namespace Orvel;

/// <summary>The characters that a query found, in a list that scripts can walk by index.</summary>
[Script("ScriptInterface.PlayerList")]
public sealed class PlayerList
{
    public List<PlayerObj> lstPlayers = [];

    public int Count => lstPlayers.Count;

    public PlayerObj? At(int index) => (uint)index < (uint)lstPlayers.Count ? lstPlayers[index] : null;

    /// <summary>Adds a character, unless it is destroyed or in the list already.</summary>
    public void Add(PlayerObj? pl)
    {
        if (pl.IsAlive() && !lstPlayers.Contains(pl))
            lstPlayers.Add(pl);
    }

    public void Remove(PlayerObj? pl)
    {
        if (pl != null)
            lstPlayers.Remove(pl);
    }

    public void RemoveAt(int index) => lstPlayers.RemoveAt(index);

    public void Clear() => lstPlayers.Clear();

    public void Merge(PlayerList? other)
    {
        for (int i = 0; i < other?.lstPlayers.Count; i++)
            Add(other.lstPlayers[i]);
    }

    public PlayerObj? GetByID(long id) => lstPlayers.Find(pl => pl.GetID() == id);

    // The filters replace the list instead of changing it, for code that still uses the old one.
    public void FilterByNPCGroup(int group) => lstPlayers = lstPlayers.FindAll(pl => pl.GroupID == group);

    public void FilterByX(float min, float max) =>
        lstPlayers = lstPlayers.FindAll(pl => pl.Node.Position.X >= min && pl.Node.Position.X <= max);

    public void FilterByZ(float min, float max) =>
        lstPlayers = lstPlayers.FindAll(pl => pl.Node.Position.Z >= min && pl.Node.Position.Z <= max);
}
