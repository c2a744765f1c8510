using static Orvel.Desktop.Palette;

namespace Orvel.Packing;

/// <summary>Meshes that effects and templates name as "!Shape/...".</summary>
static class BuiltInShapes
{
    public static readonly (string Name, Action<Sculptor> Make)[] All =
    [
        // One metre wide, with the picture's upper edge ahead; an arc in it opens backwards.
        ("floor", s => s.At(Color.White).Face(new(-0.5f, 0, -0.5f), new(-0.5f, 0, 0.5f), new(0.5f, 0, 0.5f), new(0.5f, 0, -0.5f), Vector3.UnitY)),
        ("disc", s => s.At(Color.White).Face(new(-0.5f, 0, -0.5f), new(-0.5f, 0, 0.5f), new(0.5f, 0, 0.5f), new(0.5f, 0, -0.5f), Vector3.UnitY)),
        ("arc", s => s.At(Color.White).Face(new(0, -0.5f, -0.5f), new(0, 0.5f, -0.5f), new(0, 0.5f, 0.5f), new(0, -0.5f, 0.5f), -Vector3.UnitX)),
        ("shard", s => s.At(Color.White).Plate(0.28f, (-0.5f, -0.32f), (0.42f, -0.4f), (0.5f, 0.18f), (-0.1f, 0.5f))),
        ("tile", s =>
        {
            s.At(Clay).Box(0.34f, 0.07f, 0.5f, 0.02f);
            s.At(Props.Shade(Clay, 0.2f), new(0, 0.03f, 0)).Rod(new(0, 0, -0.22f), new(0, 0, 0.22f), 0.09f, 0.09f, 8);
        }),
        ("coin", s =>
        {
            s.At(Flame, default, new(90, 0, 0)).Lathe(18, (0, -0.03f), (0.16f, -0.03f), (0.18f, 0), (0.16f, 0.03f), (0, 0.03f));
            s.At(Ember, default).Box(0.1f, 0.1f, 0.07f, 0.01f);
        }),
    ];

    public static byte[] ToGlb(string name, Action<Sculptor> make)
    {
        var sculptor = new Sculptor();
        make(sculptor);
        var root = new Node(name);
        var renderer = new Node(name, root).Add<MeshRenderer>()!;
        renderer.Mesh = sculptor.Build(name);
        byte[] file = GltfWriter.Write(root);
        Engine.DestroyNow(root);
        return file;
    }
}
