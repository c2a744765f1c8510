using Vorn.Lua;

namespace Orvel;

/// <summary>The characters of one mode, in the order of their ids.</summary>
[Script]
public partial class PlayerManager(GameMode? parent = null)
{
    public readonly List<Player> lstPlayers = [];
    public bool bEnableIDSort = true;
    public GameMode? mParent = parent;

    public int Count => lstPlayers.Count;
    public Player At(int i) => lstPlayers[i];

    public PlayerMajor? SpawnPlayerMajor(GameRole role, GameMode? gm) => null;
    public NPC? SpawnBySceneNPCConf(int nNPCID, float fLvl, int nGroup, Vector3 pos, float fFace, SceneNpcConfItem snpc) => null;
    public Player? GetPlayer(long lID) => null;
    public Player? FindPlayerByUserID(long uid) => null;
    public IEnumerator<Player> GetEnumerator()
    {
        for (int i = 0; i < lstPlayers.Count; i++) yield return lstPlayers[i];
    }
    public List<Player> GetAllExceptPlayerMajor() => [];
    public int GetActivePlayerCount() => 0;
    public int GetAlivePlayerCount() => 0;
    public void RemovePlayer(Player? pl) { }
    public void RemovePlayerByID(long id) { }
    public void RemovePlayerAndRelease(long id, bool bReleaseAndDestroy) { }
    public void RemoveAllPlayer() { }
    public void OnSceneComplete() { }
    public virtual void Update(float f) { }
    public virtual void OnLateUpdate() { }
}
