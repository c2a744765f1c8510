/*
 * Derives a fighter from the shared footman by copying it with another id, height and dressing,
 * which first dresses the footman and then adds a lantern on the head bone.
 */
using static Orvel.Packing.Palette;

namespace Orvel.Packing;

/// <summary>偷灯陶, a footman of the night fair. He carries a stolen lantern in his mouth.</summary>
static class LanternBearer
{
    const float LanternHeight = 0.58f;

    public static readonly Fighter Model = Vessels.Footman with
    {
        Model = "2012",
        Height = 1.95f,
        Dress = s =>
        {
            Vessels.DressFootman(s, Color.Lerp(Dusk, Celadon, 0.3f), Vermilion, Paper);
            s.On("Head", Flame with { A = 0 }, new(0, LanternHeight, 0))
                .Round(16, (0.1f, -0.24f), (0.24f, -0.08f), (0.24f, 0.08f), (0.1f, 0.22f));
            // At 0.1 from the middle the lantern has already narrowed to about 0.22, so these
            // hoops of 0.238 stand out.
            foreach (float y in (float[])[-0.1f, 0.1f])
                s.On("Head", Ember with { A = 0.2f }, new(0, LanternHeight + y, 0))
                    .Lathe(16, (0.2f, -0.012f), (0.238f, -0.01f), (0.238f, 0.01f), (0.2f, 0.012f));
            s.On("Head", Vermilion, new(0, LanternHeight + 0.22f, 0))
                .Lathe(12, (0.13f, -0.02f), (0.13f, 0.03f), (0, 0.06f));
        },
    };
}
