namespace Orvel.Packing;

/// <summary>All that is made by code, by the bundle that it belongs to.</summary>
static class Gallery
{
    public static readonly Fighter[] Fighters = [Flint.Model];
    public static readonly Stage[] Stages = [LobbyHall.Stage, TileMarket.Stage, KilnYard.Stage, BeaconRoof.Stage];
    public static readonly ClipGroup[] Clips = [new("100", Flint.Body, CommonMotions.All), new("105", Flint.Body, BoxerMotions.All)];
}
