/*
 * Fills two panels side by side: Sizes writes the same line in twelve font sizes, and Controls
 * builds a slider, a toggle, a text box and a grid of discs. Slider and toggle are tied by their
 * Changed handlers to one radial disc; the first sets how much of it is filled, the second its
 * direction. After Build the handlers do the rest.
 */
using System.Numerics;
using Vorn;

namespace Orvel.Showcase;

/// <summary>Controls to try with mouse, wheel and keys, and text in many sizes to see how sharp it is.</summary>
static class ControlsScene
{
    public static void Build()
    {
        Node root = Ui.Root();
        Camera eye = root.Get<Canvas>()!.Camera!;
        eye.Clear = ClearKind.Color;
        eye.Background = Palette.Night;
        Sizes(Ui.Panel(root, 64, 56, 860, 968, Palette.Ink, Palette.Paper).Node);
        Controls(Ui.Panel(root, 996, 56, 860, 968, Palette.Ink, Palette.Paper).Node);
    }

    static void Sizes(Node at)
    {
        float y = 40;
        foreach (int size in (int[])[12, 14, 16, 18, 20, 22, 24, 28, 34, 40, 48, 60])
        {
            Ui.Text(at, 48, y, 780, size * 1.4f, $"{size} 陶俑 AVATAR Type 0123", size, Palette.Paper);
            // Each row takes 1.4 times its size plus 14, so the twelve end at about 678 and the
            // outlined line at 768, inside the panel's 968.
            y += size * 1.4f + 14;
        }
        Label lined = Ui.Text(at, 48, y, 780, 90, "描边 Outline 12345", 60, Palette.Flame);
        lined.OutlineColor = Palette.Vermilion;
    }

    static void Controls(Node at)
    {
        Image clock = Ui.Disc(at, 560, 60, 220, Palette.Glaze, Palette.Bone);
        clock.Kind = ImageKind.Filled;
        clock.Way = FillWay.Radial;
        Label told = Ui.Text(at, 60, 60, 400, 60, "", 34, Palette.Paper);

        Image bar = Ui.Panel(at, 60, 340, 740, 40, Palette.Night, Palette.Paper);
        var slider = bar.Node.Add<Slider>();
        slider.Fill = Ui.Panel(bar.Node, 0, 0, 0, 0, Palette.Ember, Palette.Bone);
        slider.Fill.Rect.AnchorMin = default;
        slider.Fill.Rect.AnchorMax = Vector2.One;
        slider.Fill.Rect.Anchored = default;
        slider.Handle = Ui.Disc(bar.Node, 0, 0, 64, Palette.Bone, Palette.Ember).Rect;
        slider.Handle.AnchorMin = new(0.5f);
        slider.Handle.AnchorMax = new(0.5f);
        slider.Handle.Anchored = default;
        slider.Changed.Add(v =>
        {
            clock.Amount = (float)v!;
            told.Text = $"{clock.Amount:P0}";
        });
        // Set after the handler is added, so that disc and label start at 65 percent.
        slider.Value = 0.65f;

        Image box = Ui.Panel(at, 60, 440, 80, 80, Palette.Night, Palette.Paper);
        var toggle = box.Node.Add<Toggle>();
        toggle.Mark = Ui.Disc(box.Node, 15, 15, 50, Palette.Flame, Palette.Bone);
        // Set before the handler is added, so this start value does not touch clock.Reverse.
        toggle.On = true;
        toggle.Changed.Add(on => clock.Reverse = !(bool)on!);
        Ui.Text(at, 170, 440, 500, 80, "顺时针 Clockwise", 28, Palette.Paper);

        Image frame = Ui.Panel(at, 60, 580, 740, 84, Palette.Night, Palette.Paper);
        var field = frame.Node.Add<TextBox>();
        field.MaxLength = 24;
        field.Label = Ui.Text(frame.Node, 28, 0, 684, 84, "", 28, Palette.Paper);
        Color faint = Palette.Paper with { A = 0.4f };
        field.Placeholder = Ui.Text(frame.Node, 28, 0, 684, 84, "在这里输入 Type here", 28, faint);

        Node grid = Ui.Area(at, "Grid", 60, 720, 740, 200);
        var layout = grid.Add<LayoutGroup>();
        layout.Kind = LayoutKind.Grid;
        layout.Cell = new(84, 84);
        layout.Gap = new(9, 9);
        // The layout sizes the discs, hence the zeros. Eight cells of 84 with seven gaps of 9 take
        // 735 of 740, which makes two rows of eight.
        for (int i = 0; i < 16; i++)
            Ui.Disc(grid, 0, 0, 0, i % 3 == 0 ? Palette.Ember : Palette.DeepGlaze, Palette.Paper);
    }
}
