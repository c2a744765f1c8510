/*
 * Opens a widget of each listed kind, changes the window's width and compares it with a fresh
 * widget of the same kind. Open builds the node while it is off, wires the part that follows the
 * window and returns a Fit that measures it. The test leaves one widget on and one off during each
 * change, and the fresh one gives the wanted number.
 */
namespace Orvel.Tests;

/// <summary>Widgets that are open, or merely off, while the window gets another size.</summary>
public class WindowSizeTests : UiStage
{
    /// <summary>A widget as a template has it, and what has to follow the window.</summary>
    (Node Widget, Func<float> Fit) Open(string kind)
    {
        var node = Stretch("Widget", canvas);
        // The node goes on only after its children and fields are set, so no part is switched on
        // half wired.
        node.Active = false;
        var child = Make<Image>("Child", node);
        (child.Rect.AnchorMin, child.Rect.AnchorMax) = (Vector2.Zero, Vector2.One);
        Func<float> fit = () => child.Rect.Rect.Width;
        switch (kind)
        {
            case "panel":
                var eye = new Node("Eye", node).Add<Camera>();
                var quad = new Node("Quad", node).Add<MeshRenderer>();
                quad.Shared = new Material((Shader?)null);
                var panel = quad.Node.Add<UI3DPanel>();
                (panel.tarCamera, panel.filter, panel.render) = (eye, quad, quad);
                fit = () => quad.Mesh!.Vertices[1].X;
                break;
            case "cover":
                var cover = new Node("Cover", node).Add<UI3DFullScreen>();
                fit = () => cover.Node.LocalScale.Y;
                break;
            case "tilted":
                HangOnTheRight(child);
                node.Add<UIGyroControlledPosition>().trNode = child.Node;
                fit = () => child.Node.LocalPosition.X;
                break;
            case "shaken":
                HangOnTheRight(child);
                var shake = child.Node.Add<Shake>();
                // Each reading starts a shake and lets 0.2 pass before it looks at the position,
                // so calling this Fit has effects of its own.
                fit = () =>
                {
                    shake.StartShake(new(9), 0.1f);
                    Pass(0.2f);
                    return child.Node.LocalPosition.X;
                };
                break;
            case "two bars":
                var bars = node.Add<UIExpBar>();
                bars.imBar1 = child;
                bars.SetValue(0.5f, 0);
                break;
            case "fragments":
                var fragments = node.Add<UIItemFragmentProgress>();
                fragments.imProg = child;
                fragments.ShowItemProgress(new Item(new() { Num = 1 }), 4);
                break;
        }
        node.Active = true;
        Pass(0.3f);
        return (node, fit);
    }

    /// <summary>
    /// Both anchors sit on the middle of the right edge, so the position depends on the parent's
    /// width.
    /// </summary>
    static void HangOnTheRight(Image image) =>
        (image.Rect.AnchorMin, image.Rect.AnchorMax) = (new(1, 0.5f), new(1, 0.5f));

    [Theory]
    [InlineData("panel")]
    [InlineData("cover")]
    [InlineData("tilted")]
    [InlineData("shaken")]
    [InlineData("two bars")]
    [InlineData("fragments")]
    public void A_widget_from_before_a_new_window_size_fits_like_one_that_opens_afterwards(string kind)
    {
        var open = Open(kind);
        var off = Open(kind);
        float before = open.Fit();
        foreach (int width in (int[])[2400, 1500, 2400, 1920])
        {
            off.Widget.Active = false;
            ((NullPlatform)engine.Platform).Width = width;
            Pass(0.3f);
            off.Widget.Active = true;
            Pass(0.3f);
            float wanted = Open(kind).Fit();
            Assert.Equal((wanted, wanted), (open.Fit(), off.Fit()));
            // Guards against a Fit that never moves: only 1920 may give the first number again,
            // except that the cover keeps its scale at 1500 too.
            Assert.Equal(width == 1920 || (kind == "cover" && width < 1920), wanted == before);
        }
    }
}
