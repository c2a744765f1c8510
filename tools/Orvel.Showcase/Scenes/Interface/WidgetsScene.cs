/*
 * Lays out four panels, two by two, on the canvas from Ui.Screen: bars with countdowns, typed text
 * with a path of dots, a carousel of cards, and discs to drag onto receivers. Build calls one
 * method for each panel, and the panels share no state. Within each, a widget gets its references
 * before the call that starts it, and list holders stay inactive until their template row is in
 * place.
 */
using System.Numerics;
using Vorn;

namespace Orvel.Showcase;

/// <summary>
/// The client's own widgets at work: bars that run, texts that are typed, panels on curves, rows to drag.
/// </summary>
static class WidgetsScene
{
    public static void Build()
    {
        Node screen = Ui.Screen(Palette.Night);
        Bars(Ui.Panel(screen, 64, 56, 860, 470, Palette.Ink, Palette.Paper).Node);
        Texts(Ui.Panel(screen, 64, 554, 860, 470, Palette.Ink, Palette.Paper).Node);
        Carousel(Ui.Panel(screen, 996, 56, 860, 470, Palette.Ink, Palette.Paper).Node);
        Rows(Ui.Panel(screen, 996, 554, 860, 470, Palette.Ink, Palette.Paper).Node);
    }

    static Slider Bar(Node at, float y, Color color)
    {
        Image back = Ui.Panel(at, 60, y, 740, 44, Palette.Night, Palette.Paper);
        var slider = back.Node.Add<Slider>();
        slider.Fill = Ui.Panel(back.Node, 0, 0, 0, 0, color, Palette.Bone);
        // Ui.Area pins a node to the upper left with a fixed size. Anchors from 0 to 1 with a size
        // offset of zero make the fill follow the size of its back instead.
        slider.Fill.Rect.AnchorMin = default;
        slider.Fill.Rect.AnchorMax = Vector2.One;
        slider.Fill.Rect.Anchored = default;
        return slider;
    }

    /// <summary>
    /// Does the work of Ui.Text but yields a UITextLocalize, the type that ltxt takes and that
    /// Carousel searches for in its cards.
    /// </summary>
    static UITextLocalize Text(Node at, float x, float y, float width, float height, int size, Color color)
    {
        var text = Ui.Area(at, "Text", x, y, width, height).Add<UITextLocalize>();
        text.Size = size;
        text.Color = color;
        text.TakesPointer = false;
        return text;
    }

    static void Bars(Node at)
    {
        Ui.Text(at, 60, 30, 740, 50, "经验 Experience", 30, Palette.Paper);
        var laps = at.Add<UIExtensionProgressBar>();
        laps.pb = Bar(at, 90, Palette.Glaze);
        laps.Play(0.2f, 3.7f);

        // The bar and the label must be assigned before SetText and SetProgressBar, and Play comes
        // last, when both ranges are known.
        var grow = Ui.Area(at, "Grow", 0, 0, 10, 10).Add<UIMixtureControl>();
        grow.pb = Bar(at, 220, Palette.Ember);
        grow.ltxt = Text(at, 60, 160, 740, 50, 34, Palette.Flame);
        grow.SetText("金币 {0}", 1200, 98000);
        grow.SetProgressBar(0.4f, 3.3f);
        grow.Play(4);

        var clock = Text(at, 60, 300, 300, 70, 48, Palette.Paper).Node.Add<UICountDown>();
        // 3 * 3600 + 125 = 10925 seconds, which is 3 hours, 2 minutes and 5 seconds.
        clock.SetCountDownSecond(3 * 3600 + 125);
        var days = Text(at, 420, 300, 380, 70, 48, Palette.Paper).Node.Add<UICountDown>();
        // 93600 seconds are 26 hours, so this clock starts above one day.
        days.SetCountDownSecond(93600);

        Image button = Ui.Panel(at, 60, 380, 260, 66, Palette.DeepGlaze, Palette.Paper);
        button.Node.Add<UIButtonScaleCurve>();
        Ui.Text(button.Node, 0, 0, 260, 66, "按下 Press", 28, Palette.Paper, Align.Center);
    }

    static void Texts(Node at)
    {
        var line = Text(at, 60, 40, 740, 300, 32, Palette.Paper).Node.Add<UILabelTypeWriter>();
        line.nCharPerSec = 16;
        line.ShowText(
            "陶俑从窑火中醒来。\n<color=#FFC65A>窑火</color>不熄，<color=#F2793A>泥土</color>便有了名字。|\nWhen the kiln is lit, clay remembers its name."
        );

        Node rows = Ui.Area(at, "Path", 430, 380, 10, 10);
        UIList dots = List(rows, () => Ui.Disc(rows, 0, 0, 26, Palette.Flame, Palette.Bone).Node);
        var path = Ui.Area(at, "Dots", 0, 0, 10, 10).Add<UIDotPath>();
        path.lstDot = dots;
        path.nCount = 9;
        path.vStart = new(-380, -30, 0);
        path.vMiddle = new(0, 60, 0);
        path.vEnd = new(380, -30, 0);
    }

    /// <summary>
    /// Turns a holder into a list with one template row. The holder is off meanwhile, so the list
    /// becomes active only once its row is there; row must therefore create its node under holder.
    /// </summary>
    static UIList List(Node holder, Func<Node> row)
    {
        holder.Active = false;
        row().Add<UIListItem>();
        var list = holder.Add<UIList>();
        holder.Active = true;
        return list;
    }

    static void Carousel(Node at)
    {
        Node holder = Ui.Area(at, "Scroll", 430, 235, 10, 10);
        holder.Active = false;
        Image card = Ui.Panel(holder, 0, 0, 240, 330, Palette.DeepGlaze, Palette.Bone);
        Ui.Disc(card.Node, 50, 40, 140, Palette.Ember, Palette.Paper);
        Text(card.Node, 0, 210, 240, 60, 34, Palette.Paper).Align = Align.Center;
        // A canvas with its own order lets each card stand in front of or behind its neighbours
        // where they overlap.
        card.Node.Add<Canvas>().OwnOrder = true;
        card.Node.Add<UICurveScrollSubPanel>();
        var scroll = holder.Add<UICurveScroll>();
        scroll.mList = holder.Add<UIList>();
        // The four curves share the times -2, 0 and 2. At 0 a card has no offset and full scale;
        // at both ends it is 300 units to the side, at z = 20 and scaled to 0.6.
        scroll.cvX = Through((-2, -300), (0, 0), (2, 300));
        scroll.cvY = Through((-2, 0), (0, 0), (2, 0));
        scroll.cvZ = Through((-2, 20), (0, 0), (2, 20));
        scroll.cvScale = Through((-2, 0.6f), (0, 1), (2, 0.6f));
        holder.Active = true;
        // Copies are made only after the holder is active and the curves are set. The texts are
        // filled in afterwards, as they belong to the single copies.
        scroll.Duplicate(5);
        for (int i = 0; i < 5; i++)
            scroll.At(i)!.Node.Below<UITextLocalize>(inactive: true)!.Text = $"俑 {i + 1}";
        // Index 2 is the middle one of five, the card labelled 3.
        scroll.ScrollToItem(2);
    }

    static Curve Through(params (float Time, float Value)[] keys)
    {
        var curve = new Curve();
        foreach (var (time, value) in keys)
            curve.Add(time, value);
        return curve;
    }

    static void Rows(Node at)
    {
        Ui.Text(at, 60, 30, 740, 50, "按住拖动 Hold and drag", 30, Palette.Paper);
        Node grid = Ui.Area(at, "Grid", 60, 100, 740, 120);
        var layout = grid.Add<LayoutGroup>();
        layout.Kind = LayoutKind.Row;
        // The layout's cell sets the size, which is why the discs are made with size 0. Five cells
        // and four gaps take 5 * 110 + 4 * 16 = 614 of the 740 units.
        layout.Cell = new(110, 110);
        layout.Gap = new(16, 0);
        for (int i = 0; i < 5; i++)
            Ui.Disc(grid, 0, 0, 0, i % 2 == 0 ? Palette.Ember : Palette.DeepGlaze, Palette.Paper)
                .Node.Add<UIGameDragDropItem>();
        // The receivers start at x = 60, 260 and 460, which leaves 40 units between them.
        for (int i = 0; i < 3; i++)
            Ui.Panel(at, 60 + i * 200, 270, 160, 160, Palette.Night, Palette.Flame).Node.Add<UIGameDragDropRecver>();
    }
}
