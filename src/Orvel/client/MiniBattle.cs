/*
 * Adds to Battle a single shared instance and a list of temporary players. CreateInstance makes
 * the instance on first use and then returns the same one, while GetInstance may give null.
 */
namespace Orvel;

/// <summary>A preview fight that scripts make inside whatever scene there is.</summary>
public sealed class MiniBattle : Battle
{
    public static MiniBattle? _Instance;
    public readonly List<Player> lstTempPlayer = [];

    static MiniBattle() => StaticState.Register(() => _Instance = null);

    public MiniBattle() : base(null) { }

    public static MiniBattle CreateInstance() => _Instance ??= new();
    public static MiniBattle? GetInstance() => _Instance;
    public static void ReleaseInstance() { }

    public void Clear() { }
    public void AddRefTempPlayer(Player pl) => lstTempPlayer.Add(pl);
}
