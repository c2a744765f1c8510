/*
 * Shows eight copies of one animated hero side by side, each with its own shader and a label
 * below. The table drives the scene: Build makes a hero for each entry, swaps the shader of its
 * material, then sets the listed properties. The heroes stand in the world and the labels on a
 * canvas, so two separate spacings have to line up.
 */
using System.Numerics;
using Vorn;

namespace Orvel.Showcase;

/// <summary>
/// The same hero several times, each time with another of the shaders that characters can have, and glow on the whole
/// picture.
/// </summary>
static class LooksScene
{
    /// <summary>
    /// A property must be spelled as its shader spells it, as with "_Color" and "_color". Single
    /// numbers are stored as vectors with the same value in all four parts, so that one type serves
    /// the whole table.
    /// </summary>
    static readonly (string Shader, string Name, (string Property, Vector4 Value)[] Values)[] looks =
    [
        ("Player/Toon", "常态", []),
        ("Player/StatusS", "中毒", [("_Color", Of(Palette.Glaze))]),
        ("Player/RimLit2", "蓄力", [("_RimColor", Of(Palette.Flame)), ("_RimPower", new(1.6f))]),
        (
            "Player/RimLitSolid",
            "无敌",
            [("_Color", Of(Palette.Ember)), ("_RimColor", Of(Palette.Bone)), ("_RimPower", new(1.5f))]
        ),
        ("Player/Dissolve", "消散", [("_ColorCutoff", new(0.45f))]),
        ("Player/DissolveWorldY", "显形", [("_Color", Of(Palette.Flame)), ("_WYMax", new(1.15f))]),
        ("Player/TransparentAndAdd", "隐身", [("_Color", new(1, 1, 1, 0.4f)), ("_ColorAdd", Of(Palette.DeepGlaze))]),
        ("Player/Alpha Color", "残影", [("_color", Of(Palette.Ember with { A = 0.5f }))]),
    ];

    static Vector4 Of(Color c) => c.ToVector4();

    public static void Build()
    {
        var eye = new Node("Camera") { LocalPosition = new Vector3(0, 2.2f, -9.6f) };
        eye.LookAt(new Vector3(0, 0.85f, 0));
        var camera = eye.Add<Camera>();
        camera.Fov = 30;
        camera.Background = Palette.Night;
        eye.Add<Glow>();
        var ground = new ShapeBuilder { Color = Palette.Dusk };
        ground.Box(new Vector3(8.6f, 0.3f, 2), 0.05f);
        var floor = new Node("Floor") { LocalPosition = new Vector3(0, -0.15f, 0) }.Add<MeshRenderer>();
        floor.Mesh = ground.Build("floor");
        floor.Shared = new Material(Shader.Find("Scene/Toon"));

        Node names = Ui.Root();
        for (int i = 0; i < looks.Length; i++)
        {
            // 3.5 is the middle of the indexes 0 to 7 and must change with the number of entries.
            // The heroes stand from x = -3.605 to 3.605.
            ClipPlayer hero = Figure.Make(new Vector3((i - 3.5f) * 1.03f, 0, 0));
            hero.Node.LocalEuler = new Vector3(0, 160, 0);
            Material material = hero.Node.Below<SkinRenderer>()!.Own!;
            // The shader is chosen first, so that the values are set on the material that already
            // uses it.
            material.Shader = Shader.Find(looks[i].Shader);
            foreach ((string property, Vector4 value) in looks[i].Values)
                material.Set(Shader.Id(property), value);
            // The labels are 200 wide, so 100 is taken off to centre them: the first has its
            // middle at 204, the last at 1716.
            Ui.Text(names, 960 + (i - 3.5f) * 216 - 100, 840, 200, 60, looks[i].Name, 36, Palette.Paper, Align.Center);
        }
    }
}
