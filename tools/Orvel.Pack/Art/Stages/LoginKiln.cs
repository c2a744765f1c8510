/*
 * Builds the "loginkiln" stage: paving on Ground, the hill, lights, kiln, walls and wood on Back,
 * and pots nearer the player on Front. The larger shapes come from TileMarket and KilnYard, the
 * rest from Props. The two sides mirror each other in place but differ in some colours and pot
 * kinds.
 */
using static Orvel.Packing.Palette;
using static Orvel.Packing.Props;

namespace Orvel.Packing;

/// <summary>The scenery behind the login: the mouth of the old kiln, and the pots that wait before it.</summary>
static class LoginKiln
{
    public static readonly Stage Stage = new(
        "loginkiln",
        parts =>
        {
            var random = parts.Random;
            // The light is centred on (0, 1.4) and reaches 7 along z but 10 along x, because X is
            // scaled by 0.7. A slab at x = 5, z = 1.4 gets 1 - 3.5 / 7 = 0.5. No joint colour is
            // passed, so the joints take one tone from the middle of the area.
            Paving(
                parts.Ground,
                -18,
                18,
                -12,
                8,
                0.8f,
                random,
                p =>
                    Color.Lerp(
                        Color.Lerp(Dusk, Ink, 0.55f),
                        Color.Lerp(Clay, Ember, 0.5f),
                        Math.Clamp(1 - new Vector2(p.X * 0.7f, p.Y - 1.4f).Length() / 7, 0, 1)
                    )
            );
            parts.Back.Thing(new(1.4f, 0, 3), 0, s => TileMarket.Hill(s, random));
            // Small balls far behind the rest at z = 21, with x from -22 to 22 and y from 7.5 to
            // 18.5. Each takes three draws, in the order x, y, radius.
            for (int i = 0; i < 90; i++)
                parts
                    .Back.At(
                        Bone with
                        {
                            A = 0,
                        },
                        new((float)random.NextDouble() * 44 - 22, 7.5f + (float)random.NextDouble() * 11, 21)
                    )
                    .Ball(0.03f + (float)random.NextDouble() * 0.04f, 4);
            parts.Back.Thing(new(0, -0.1f, 5.6f), 0, s => KilnYard.Kiln(s, random), 1.35f);
            // Multiplying both x and the angle by side turns the two wings of wall towards each
            // other.
            foreach (float side in (float[])[-1, 1])
            {
                parts.Back.Thing(new(side * 7.2f, 0, 3.4f), side * 14, s => KilnYard.Wall(s, 5, random));
                parts.Back.Thing(new(side * 11.6f, 0, 1.6f), side * 32, s => KilnYard.Wall(s, 5, random));
                parts.Back.Thing(new(side * 5.3f, 0, 1.5f), 0, s => WoodPile(s, 2, 5, random));
                parts.Front.Thing(new(side * 3.4f, 0, -1.4f), 0, s => Pot(s, Clay), 1.7f);
                parts.Front.Thing(new(side * 4.6f, 0, -2.1f), 0, s => Pot(s, DeepGlaze, 1), 1.8f);
                parts.Front.Thing(new(side * 2.7f, 0, -2.3f), 0, s => Pot(s, side < 0 ? Glaze : Straw, 2), 1.2f);
                parts.Front.Thing(
                    new(side * 6, 0, -3),
                    0,
                    s => Pot(s, side < 0 ? Straw : Clay, side < 0 ? 0 : 1),
                    1.6f
                );
            }
        }
    );
}
