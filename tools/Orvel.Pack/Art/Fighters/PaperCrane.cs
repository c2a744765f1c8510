using static Orvel.Packing.Palette;

namespace Orvel.Packing;

/// <summary>The pieces of the paper crane; "prefab/part/crane" puts them together. It flies along z.</summary>
static class PaperCrane
{
    public static void Body(Sculptor s)
    {
        var alongZ = new Vector3(0, -90, 0);
        s.At(Paper, turn: alongZ).Plate(0.13f, (-0.17f, 0), (0, -0.12f), (0.17f, 0), (0, 0.12f));
        s.At(Bone, turn: alongZ).Plate(0.05f, (0.04f, -0.08f), (0.17f, -0.04f), (0.33f, 0.3f), (0.28f, 0.3f));
        s.At(Bone, turn: alongZ).Plate(0.05f, (-0.04f, -0.08f), (-0.38f, 0.26f), (-0.17f, -0.05f));
        s.At(Vermilion, turn: alongZ).Plate(0.06f, (0.27f, 0.33f), (0.29f, 0.23f), (0.46f, 0.2f));
    }

    /// <summary>Lies flat and points along x, from its hinge.</summary>
    public static void Wing(Sculptor s)
    {
        var flat = new Vector3(90, 0, 0);
        s.At(Bone, turn: flat).Plate(0.025f, (0, -0.15f), (0.34f, -0.14f), (0.34f, 0.04f), (0, 0.16f));
        s.At(Vermilion, turn: flat).Plate(0.025f, (0.34f, -0.14f), (0.58f, -0.13f), (0.34f, 0.04f));
    }
}
