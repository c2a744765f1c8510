using System.Collections;

namespace Orvel;

/// <summary>
/// The characters of one mode, in the order of their ids. <see cref="RemovePlayer"/> does not release the character.
/// </summary>
public partial class PlayerManager(GameMode? parent = null) : IEnumerable<Player>
{
    static readonly Comparison<Player> byID = static (a, b) => a.lID.CompareTo(b.lID);

    readonly StepGuard steps = new();

    public readonly List<Player> lstPlayers = [];
    public bool bEnableIDSort = true;
    public GameMode? mParent = parent;

    public int Count => lstPlayers.Count;

    public Player At(int i) => lstPlayers[i];

    /// <summary>Goes through the characters. Those that are added meanwhile come last.</summary>
    public IEnumerator<Player> GetEnumerator()
    {
        foreach (var player in lstPlayers.WalkWithNewcomers())
            yield return player;
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public Player? GetPlayer(long lID)
    {
        for (int i = 0; i < lstPlayers.Count; i++)
            if (lstPlayers[i].lID == lID)
                return lstPlayers[i];
        return null;
    }

    public Player? FindPlayerByUserID(long uid)
    {
        for (int i = 0; i < lstPlayers.Count; i++)
            if (lstPlayers[i].ParentUser is { } user && user.GetID() == uid)
                return lstPlayers[i];
        return null;
    }

    public List<Player> GetAllExceptPlayerMajor() => lstPlayers.FindAll(static pl => pl is not PlayerMajor);

    /// <summary>The number of characters that still take part. Dead heroes count, too.</summary>
    public int GetActivePlayerCount()
    {
        int count = 0;
        for (int i = 0; i < lstPlayers.Count; i++)
            if (!lstPlayers[i].bRemoveFromMainLogic)
                count++;
        return count;
    }

    /// <summary>The number of characters that still take part and have HP, including heroes.</summary>
    public int GetAlivePlayerCount()
    {
        int count = 0;
        foreach (var player in lstPlayers)
        {
            var character = player.mPlayerObj;
            if (!player.bRemoveFromMainLogic && character.IsAlive() && !character.IsHPZero)
                count++;
        }
        return count;
    }

    public void RemovePlayer(Player? pl)
    {
        if (pl == null)
            return;

        lstPlayers.Remove(pl);
        Sort();
    }

    public void RemovePlayerByID(long id) => RemovePlayer(GetPlayer(id));

    public void RemovePlayerAndRelease(long id, bool bReleaseAndDestroy)
    {
        if (GetPlayer(id) is not { } pl)
            return;

        pl.Release(bReleaseAndDestroy);
        RemovePlayer(pl);
    }

    public void RemoveAllPlayer()
    {
        foreach (var player in lstPlayers.WalkWithNewcomers())
            player.Release(true);
        lstPlayers.Clear();
    }

    /// <summary>Makes the next update rebuild all characters in the new scene.</summary>
    public void OnSceneComplete()
    {
        for (int i = 0; i < lstPlayers.Count; i++)
            lstPlayers[i].SetDirty();
    }

    public virtual void Update(float f)
    {
        if (GameContext.curGameMode?.mGameScene == null)
            return;

        foreach (var player in lstPlayers.WalkWithNewcomers())
            if (!player.bRemoveFromMainLogic && EnsureBuilt(player))
                steps.Run(player, f, static (player, time) => player.Update(time));
    }

    /// <summary>
    /// Builds the character if that is due; false if the build fails. A character whose steps have failed too often is
    /// skipped, but gets another chance after a build.
    /// </summary>
    bool EnsureBuilt(Player player)
    {
        if (!player.bDirty)
            return true;

        steps.Run(player, 0, static (player, _) => player.BuildIfDirty());
        if (player.bDirty)
            return false;

        steps.Forget(player);
        return true;
    }

    public virtual void OnLateUpdate()
    {
        if (GameContext.curGameMode?.mGameScene == null)
            return;

        foreach (var player in lstPlayers.WalkWithNewcomers())
            steps.Run(player, 0, static (player, _) => player.OnLateUpdate());
    }

    void Add(Player pl)
    {
        lstPlayers.Add(pl);
        Sort();
    }

    void Sort()
    {
        if (bEnableIDSort)
            lstPlayers.Sort(byID);
    }
}
