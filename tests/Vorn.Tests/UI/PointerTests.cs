namespace Vorn.Tests;

public class PointerTests : UiWorld
{
    public sealed class Ear : Component, IPointerDown, IPointerUp, IPointerClick, IPointerExit
    {
        void Note(string what, PointerEvent e) => Trace.Add($"{Node.Name}.{what}{e.Id}");

        public void OnPointerDown(PointerEvent e) => Note("down", e);

        public void OnPointerUp(PointerEvent e) => Note("up", e);

        public void OnPointerClick(PointerEvent e) => Note("click", e);

        public void OnPointerExit(PointerEvent e) => Note("exit", e);
    }

    public sealed class Pad : Component, IPointerDrag
    {
        public Vector2 Way;

        public void OnBeginDrag(PointerEvent e) => Trace.Add($"{Node.Name}.begin{e.Id}");

        public void OnDrag(PointerEvent e) => Way += e.Delta;

        public void OnEndDrag(PointerEvent e) => Trace.Add($"{Node.Name}.end{e.Id}");
    }

    T On<T>(string name, Node parent, float x = 0, float y = 0, float width = 100, float height = 100)
        where T : Component, new() => Make<Image>(name, parent, x, y, width, height).Node.Add<T>();

    [Fact]
    public void Pad_button_and_list_work_at_once()
    {
        var pad = On<Pad>("pad", Main.Node, -800, -300, 300, 300);
        On<Ear>("hit", Main.Node, 800, -300);
        var list = On<ScrollView>("list", Main.Node, 0, 0, 200, 400);
        list.Content = Make<UiRect>("content", list.Node, 0, 0, 200, 2000).Node;
        On<Ear>("row", list.Content);

        Touch((0, -800, -300), (1, 800, -300), (2, 0, 0));
        Touch((0, -760, -300), (1, 800, -300), (2, 0, 60));
        Touch((0, -760, -250), (2, 0, 100));
        Touch();
        Assert.Equal("hit.down2 row.down3 pad.begin1 hit.up2 hit.click2 pad.end1 row.up3", TakeTrace());
        Assert.Equal(new(40, 50), pad.Way);
        Assert.Equal(100, list.Content.LocalPosition.Y, 25f); // and runs on
    }

    [Fact]
    public void A_small_shake_is_a_click_and_a_press_that_leaves_is_none()
    {
        var list = On<ScrollView>("list", Main.Node, 0, 0, 400, 400);
        list.Content = Make<UiRect>("content", list.Node, 0, 0, 400, 2000).Node;
        On<Ear>("row", list.Content);
        Touch((0, 0, 0));
        Touch((0, 3, 3));
        Touch();
        Assert.Equal("row.down1 row.up1 row.click1", TakeTrace());
        list.Active = false;
        Touch((0, 0, 0));
        Touch((0, 90, 0));
        Touch();
        Assert.Equal("row.down1 row.exit1 row.up1", TakeTrace());
    }

    [Fact]
    public void The_topmost_graphic_takes_it_and_passes_it_up()
    {
        var under = On<Ear>("under", Main.Node, 0, 0, 400, 400);
        Make<Label>("words", under.Node);
        Touch((0, 0, 0));
        Touch();
        Assert.StartsWith("under.down1", TakeTrace());

        var cover = Make<Canvas>("cover", Main.Node);
        cover.Node.Index = 0;
        cover.OwnOrder = true;
        cover.Order = 1700;
        var glass = Make<Image>("glass", cover.Node, 0, 0, 100, 100);
        Touch((0, 0, 0));
        Touch();
        Assert.Equal("", TakeTrace());
        Touch((0, 70, 0));
        Touch();
        Assert.StartsWith("under.down1", TakeTrace());
        glass.TakesPointer = false;
        Touch((0, 0, 0));
        Touch();
        Assert.StartsWith("under.down1", TakeTrace());
        under.Node.Add<CanvasGroup>().TakesPointer = false;
        Touch((0, 0, 0));
        Touch();
        Assert.Equal("", TakeTrace());
    }

    [Fact]
    public void What_a_mask_hides_cannot_be_pressed_and_a_node_that_went_hears_nothing()
    {
        var window = Make<ClipArea>("window", Main.Node);
        var row = On<Ear>("row", window.Node, 80, 0, 100, 100);
        Touch((0, 60, 0));
        Touch();
        Assert.Equal("", TakeTrace());
        Touch((0, 40, 0));
        row.Node.Active = false;
        Touch();
        row.Node.Active = true;
        Touch((0, 40, 0));
        Engine.DestroyNow(row.Node);
        Touch((0, 50, 0));
        Touch();
        Assert.Equal("row.down1 row.down1", TakeTrace());
    }
}
