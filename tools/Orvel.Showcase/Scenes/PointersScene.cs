/*
 * Builds a screen with text, a list, a pad and a button, and holds the components that bring it to
 * life. ThreeHands feeds scripted fingers into the input each late step; the resulting pointer
 * events move the knob through PadKnob, shrink the button through PressedSmaller and push the
 * list. Build creates the targets first and then hands them to ThreeHands, whose fields must be
 * set before its first late step.
 */
using System.Numerics;
using Vorn;

namespace Orvel.Showcase;

/// <summary>Text with nested colours, panels that stretch, a list that scrolls, and three pointers that act at once.</summary>
static class PointersScene
{
    static readonly string[] heroes = ["阿燧", "青鸢", "石斧", "陶卒", "釉甲", "瓦匠", "缸山", "窑王", "灶婆", "草桩"];

    public static void Build()
    {
        Node root = Ui.Root();
        // The camera from Ui.Root clears only depth, so without these two lines nothing would
        // paint the background.
        root.Get<Canvas>()!.Camera!.Clear = ClearKind.Color;
        root.Get<Canvas>()!.Camera!.Background = Palette.Night;

        Words(root);
        ScrollView list = List(root);
        Label told = Ui.Text(root, 96, 960, 1000, 50, "", 28, Palette.Straw);
        Node pad = Pad(root),
            button = Press(root, told);

        var hands = new Node("Hands", root).Add<ThreeHands>();
        hands.Pad = pad;
        hands.Button = button;
        hands.List = list.Node;
    }

    static void Words(Node root)
    {
        Ui.Panel(root, 64, 56, 1060, 400, Palette.Ink with { A = 0.88f }, Palette.Paper with { A = 0.55f });
        Ui.Text(root, 112, 84, 800, 110, "窑火 <color=#F2793A>Kilnfire</color>", 72, Palette.Paper);
        // The colour tags are nested, so a closing tag must bring back the colour around it: after
        // the kiln king the text returns to #FFC65A, then to #F2793A. In #F4EBDD80 the last two
        // digits are the alpha, 128 of 255.
        Ui.Text(
            root,
            112,
            200,
            960,
            350,
            "陶城的火从不熄灭。<color=#3FB8A8>釉甲守着瓦市，<color=#FFC65A>瓦匠</color>守着屋顶</color>，只有阿燧守着自己的拳头。\n"
                + "The city of clay keeps <color=#F2793A>its fire, <color=#FFC65A>and the <color=#D23A2E>kiln king</color> keeps</color> the city</color>. "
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
        // The pivot on the top edge keeps the first row in place when the height changes, so the
        // content grows downwards.
        content.Get<UiRect>()!.Pivot = new Vector2(0.5f, 1);
        var rows = content.Add<LayoutGroup>();
        (rows.Kind, rows.Gap, rows.FitRect) = (LayoutKind.Column, new Vector2(0, 14), true);
        for (int i = 0; i < 30; i++)
        {
            // True for rows 0, 10 and 20, where the names start over; they show levels 1, 11 and
            // 21.
            bool first = i % heroes.Length == 0;
            Image row = Ui.Panel(
                content,
                0,
                0,
                612,
                104,
                first ? Palette.Ember : Palette.DeepGlaze with { A = 0.9f },
                Palette.Paper with
                {
                    A = 0.4f,
                }
            );
            Ui.Text(row.Node, 36, 0, 300, 104, heroes[i % heroes.Length], 38, first ? Palette.Ink : Palette.Paper);
            Ui.Text(
                row.Node,
                300,
                0,
                276,
                104,
                $"Lv <color={(first ? "#FFF6E6" : "#FFC65A")}>{i + 1}</color>",
                30,
                first ? Palette.Ink : Palette.Paper,
                Align.Right
            );
        }
        var scroll = view.Add<ScrollView>();
        scroll.Content = content;
        return scroll;
    }

    static Node Pad(Node root)
    {
        Image ring = Ui.Disc(root, 112, 540, 340, Palette.Dusk with { A = 0.6f }, Palette.Paper with { A = 0.3f });
        // An offset of 110 centres a knob of 120 in a ring of 340, which is also where OnEndDrag
        // returns it.
        Image knob = Ui.Disc(ring.Node, 110, 110, 120, Palette.Glaze, Palette.Bone);
        ring.Node.Add<PadKnob>().Knob = knob.Node;
        return ring.Node;
    }

    static Node Press(Node root, Label told)
    {
        Image face = Ui.Panel(root, 700, 615, 380, 190, Palette.Ember, Palette.Bone);
        Ui.Text(face.Node, 0, 0, 380, 190, "出战", 64, Palette.Ink, Align.Center);
        // Captured by the click handler, which raises it before writing, so the first click shows
        // 1.
        int clicks = 0;
        face.Node.Add<Button>()
            .Clicked.Add(_ => told.Text = $"按了 <color=#FFC65A>{++clicks}</color> 次，列表和摇杆同时在动");
        face.Node.Add<PressedSmaller>();
        return face.Node;
    }
}

/// <summary>Keeps a knob under the finger that drags it, inside its pad.</summary>
sealed class PadKnob : Component, IPointerDrag
{
    public Node Knob = null!;

    public void OnDrag(PointerEvent e)
    {
        Vector3 at = Node.PointToLocal(e.HitWorld);
        // With nothing under the pointer the knob stays where the last drag event left it.
        if (e.Hit == null)
            return;

        var way = new Vector2(at.X, at.Y);
        // Keeps the direction and caps the distance. A finger at (30, 40) is 50 away and the knob
        // goes right there; one at (200, 0) leaves it at (110, 0).
        Knob.LocalPosition = new Vector3(Num.Unit(way) * Math.Min(way.Length(), 110), 0);
    }

    public void OnEndDrag(PointerEvent e) => Knob.LocalPosition = default;
}

/// <summary>A pressed button gives way a little.</summary>
sealed class PressedSmaller : Component, IPointerDown, IPointerUp
{
    /// <summary>
    /// The scale is set, not multiplied, so repeated presses do not add up. A face 380 wide shrinks
    /// to about 357.
    /// </summary>
    public void OnPointerDown(PointerEvent e) => Node.LocalScale = new Vector3(0.94f);

    public void OnPointerUp(PointerEvent e) => Node.LocalScale = Vector3.One;
}

/// <summary>Three fingers: one circles on the pad, one taps the button, one pushes the list. The mouse stays the player's.</summary>
sealed class ThreeHands : Component
{
    public Node Pad = null!;
    public Node Button = null!;
    public Node List = null!;

    /// <summary>
    /// Reused for each step, so it must be cleared before it is filled.
    /// </summary>
    readonly InputFrame frame = new();
    /// <summary>
    /// Indexed by finger id, one dot for each of the ids 0 to 2.
    /// </summary>
    readonly Node[] dots = new Node[3];

    /// <summary>
    /// Makes the dots as siblings of this node. Build sets Pad, Button and List only after adding
    /// the component, so they must not be read here.
    /// </summary>
    protected override void OnCreated()
    {
        for (int i = 0; i < dots.Length; i++)
        {
            Image dot = Ui.Disc(Node.Parent!, 0, 0, 64, Palette.Bone with { A = 0.5f }, Palette.Vermilion);
            // The dot sits exactly where its finger points and would otherwise catch the touch
            // meant for the target.
            dot.TakesPointer = false;
            dots[i] = dot.Node;
        }
    }

    protected override void OnLateStep()
    {
        float t = Clock.Now;
        frame.Clear();
        // The frame starts empty, so the real mouse has to be copied in, or the player's own input
        // would be missing from what is fed.
        frame.Mouse = Input.Mouse;
        frame.Wheel = Input.Wheel;
        (frame.Left, frame.Right, frame.Middle) = (Input.MouseHeld(0), Input.MouseHeld(1), Input.MouseHeld(2));
        // The circle's radius of 95 is below the 110 that PadKnob allows, so the knob can follow
        // it without being capped.
        Touch(0, true, Pad, new Vector2(MathF.Cos(t * 3), MathF.Sin(t * 3)) * 95);
        // Down for the first 0.4 of each unit of time and up for the rest, which gives one tap per
        // unit.
        Touch(1, t % 1 < 0.4f, Button, new Vector2(60, -40));
        float push = t % 4;
        // The finger travels 450 units upwards, from -300 at push = 0.3 to 150 at 1.3, and is up
        // for the other three quarters of the cycle.
        Touch(2, push is > 0.3f and < 1.3f, List, new Vector2(120, -300 + 450 * (push - 0.3f)));
        Input.Feed(frame);
    }

    /// <summary>
    /// Shows the dot and adds a finger at an offset from the target, given in the target's own
    /// space. When down is false the dot is hidden and no finger is added, which lifts it, as the
    /// frame was cleared before.
    /// </summary>
    void Touch(int id, bool down, Node on, Vector2 offset)
    {
        dots[id].Active = down;
        if (!down)
            return;

        dots[id].Position = on.PointToWorld(new Vector3(offset, 0));
        // Fingers are given in screen positions, so the world position goes through the camera of
        // the canvas above this node.
        Vector3 at = Node.Above<Canvas>()!.Camera!.ToScreen(dots[id].Position);
        frame.Fingers.Add(new Finger { Id = id, Position = new Vector2(at.X, at.Y) });
    }
}
