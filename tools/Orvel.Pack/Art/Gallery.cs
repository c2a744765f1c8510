/*
 * Gathers the fighters, stages and clip groups in three lists. The lists refer to the same body
 * plans: a fighter is dressed for a plan, and a clip group names the plan its motions are made on.
 * Groups hold functions instead of finished motions, so building the list makes no clips yet.
 */
namespace Orvel.Packing;

/// <summary>The fighters, stages and clips that code makes.</summary>
static class Gallery
{
    /// <summary>
    /// The ids of the vessels begin with the name of their clip group: 2010 and 2011 go with 201,
    /// and the king's 2090 and 2091 with 209.
    /// </summary>
    public static readonly Fighter[] Fighters =
    [
        Flint.Model,
        Flint.Flamed,
        Kite.Model,
        Axe.Model,
        Vessels.Footman,
        Vessels.Glazed,
        LanternBearer.Model,
        Vessels.Thrower,
        Vessels.Brute,
        Vessels.King,
        ClayGuard.Model,
        OddVessels.Fencer,
        OddVessels.Hugger,
        // The rival and two bosses of Kiln Heart: other figures in a new glaze.
        Flint.Model.Reglazed("1059", Props.Shade(Palette.DeepGlaze, 0.3f), Palette.Celadon),
        Vessels.King.Reglazed("2091", Palette.DeepGlaze, new(1, 1.5f, 1.3f)),
        OddVessels.Hugger.Reglazed("2721", Palette.Wood, new(1.6f, 1.2f, 0.45f)),
        Villagers.Keeper,
        Villagers.Dummy,
    ];
    /// <summary>
    /// A with expression copies the stage, so KilnYard.Stage keeps its own light. The two
    /// TileMarket entries differ here in Name alone, which is what tells them apart.
    /// </summary>
    public static readonly Stage[] Stages =
    [
        LobbyHall.Stage,
        TileMarket.Stage,
        KilnYard.Stage with
        {
            Light = new(Ambient: new(0.52f, 0.56f, 0.72f), Strength: 0.3f, Reach: 5.5f),
        },
        BeaconRoof.Stage,
        NightFair.Stage,
        KilnHeart.Stage,
        // The same place in another light.
        TileMarket.Stage with
        {
            Name = "practice",
        },
    ];

    public static readonly ClipGroup[] Clips =
    [
        new(
            "100",
            Flint.Body,
            () =>
            {
                // The id and body repeat those of the group around it, so change them together.
                var all = new CommonMotions("100", Flint.Body, BoxerMotions.Guard);
                return [.. all.Moves(), .. all.Actions(), .. all.Reactions()];
            }
        ),
        new("101", Flint.Body, CarrierMotions.All),
        new("104", ClayGuard.Body, PokerMotions.All),
        new("105", Flint.Body, BoxerMotions.All),
        new("106", Kite.Body, DancerMotions.All),
        new("107", Axe.Body, WoodcutterMotions.All),
        new("201", Vessels.Amphora, VesselMotions.Footman),
        new("202", Vessels.Tall, VesselMotions.Thrower),
        new("203", Vessels.Vat, VesselMotions.Brute),
        new("209", Vessels.Dome, VesselMotions.King),
        new("242", ClayGuard.Body, ClayGuard.Motions),
        new("271", OddVessels.Kettle, OddVesselMotions.Fencer),
        new("272", OddVessels.Urn, OddVesselMotions.Hugger),
        new("291", Villagers.Post, Villagers.DummyMotions),
    ];
}
