/*
 * Builds one screen: a text panel, a list of 30 rows, a pad with a knob and a button that counts
 * its clicks. Build makes the parts in an order that matters, since Press needs the label its
 * click handler writes to, and ThreeHands needs the pad, the button and the list as targets. Once
 * Build returns, ThreeHands and the components on the nodes do the moving.
 */
using System.Numerics;
using Vorn;

namespace Orvel.Showcase;

/// <summary>
/// Text with nested colours, panels that stretch, a list that scrolls, and three pointers that act at once.
/// </summary>
static class PointersScene
{
    static readonly string[] heroes = ["阿燧", "青鸢", "石斧", "陶卒", "釉甲", "瓦匠", "缸山", "窑王", "灶婆", "草桩"];

    public static void Build()
    {
        Node root = Ui.Root();
        // Ui.Root sets its camera to clear depth only, which suits an interface over scenery. This
        // scene has no scenery, so the camera must paint the background itself.
        root.Get<Canvas>()!.Camera!.Clear = ClearKind.Color;
        root.Get<Canvas>()!.Camera!.Background = Palette.Night;

        Words(root);
        ScrollView list = List(root);
        Label told = Ui.Text(root, 96, 960, 1000, 50, "", 28, Palette.Straw);
        Node pad = Pad(root);
        Node button = Press(root, told);

        // The node must lie under root, because ThreeHands puts its dots in the parent node and
        // looks for a canvas above itself.
        var hands = new Node("Hands", root).Add<ThreeHands>();
        hands.Pad = pad;
        hands.Button = button;
        hands.List = list.Node;
    }

    static void Words(Node root)
    {
        Ui.Panel(root, 64, 56, 1060, 400, Palette.Ink with { A = 0.88f }, Palette.Paper with { A = 0.55f });
        Ui.Text(root, 112, 84, 800, 110, "窑火 <color=#F2793A>Kilnfire</color>", 72, Palette.Paper);
        Ui.Text(
            root,
            112,
            200,
            960,
            350,
            "陶城的火从不熄灭。<color=#3FB8A8>釉甲守着瓦市，<color=#FFC65A>瓦匠</color>守着屋顶</color>，只有阿燧守着自己的拳头。\n"
                + "The city of clay keeps <color=#F2793A>its fire, "
                + "<color=#FFC65A>and the <color=#D23A2E>kiln king</color> keeps</color> the city</color>. "
                + "Half clear: <color=#F4EBDD80>ghost of a glaze</color>.\n第1关 · HP 1,000 / 1,000 · 100% · “Ready?”",
            34,
            Palette.Paper,
            Align.TopLeft
        );
    }

    static ScrollView List(Node root)
    {
        Ui.Panel(root, 1180, 56, 676, 960, Palette.Ink with { A = 0.88f }, Palette.Paper with { A = 0.55f });
        Node view = Ui.Area(root, "List", 1212, 88, 612, 896);
        view.Add<ClipArea>();
        var back = view.Add<Image>();
        back.Color = Color.Clear; // takes the pointer between the rows
        Node content = Ui.Area(view, "Rows", 0, 0, 612, 100);
        // With the pivot on the top edge, a change of height moves only the lower edge. Thirty
        // rows of 104 with 29 gaps of 14 need 3526 units, far more than the 896 of the view.
        content.Get<UiRect>()!.Pivot = new Vector2(0.5f, 1);
        var rows = content.Add<LayoutGroup>();
        rows.Kind = LayoutKind.Column;
        rows.Gap = new Vector2(0, 14);
        rows.FitRect = true;
        for (int i = 0; i < 30; i++)
        {
            bool first = i % heroes.Length == 0;
            Color fill = first ? Palette.Ember : Palette.DeepGlaze with { A = 0.9f };
            Color ink = first ? Palette.Ink : Palette.Paper;
            string level = $"Lv <color={(first ? "#FFF6E6" : "#FFC65A")}>{i + 1}</color>";
            Image row = Ui.Panel(content, 0, 0, 612, 104, fill, Palette.Paper with { A = 0.4f });
            Ui.Text(row.Node, 36, 0, 300, 104, heroes[i % heroes.Length], 38, ink);
            Ui.Text(row.Node, 300, 0, 276, 104, level, 30, ink, Align.Right);
        }
        var scroll = view.Add<ScrollView>();
        scroll.Content = content;
        return scroll;
    }

    static Node Pad(Node root)
    {
        // The knob is centred, as (340 - 120) / 2 = 110. PadKnob lets it travel 110 units, so its
        // edge just meets the ring's: 110 + 60 = 170.
        Image ring = Ui.Disc(root, 112, 540, 340, Palette.Dusk with { A = 0.6f }, Palette.Paper with { A = 0.3f });
        Image knob = Ui.Disc(ring.Node, 110, 110, 120, Palette.Glaze, Palette.Bone);
        ring.Node.Add<PadKnob>().Knob = knob.Node;
        return ring.Node;
    }

    static Node Press(Node root, Label told)
    {
        Image face = Ui.Panel(root, 700, 615, 380, 190, Palette.Ember, Palette.Bone);
        Ui.Text(face.Node, 0, 0, 380, 190, "出战", 64, Palette.Ink, Align.Center);
        // The handler captures this variable, so the count lives as long as the button and starts
        // at zero with each Build.
        int clicks = 0;
        face.Node.Add<Button>()
            .Clicked.Add(_ => told.Text = $"按了 <color=#FFC65A>{++clicks}</color> 次，列表和摇杆同时在动");
        face.Node.Add<PressedSmaller>();
        return face.Node;
    }
}
