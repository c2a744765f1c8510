using System.Numerics;
using Vorn;

namespace Orvel.Showcase;

/// <summary>
/// Short ways to put an interface together in code. Positions count from the upper left of the parent, in units of a
/// screen of 1920 × 1080.
/// </summary>
static class Ui
{
    /// <summary>A canvas that covers the view, over all scenery.</summary>
    public static Node Root(float depth = 10, int order = 0)
    {
        var eye = new Node("UI Camera") { LocalPosition = new Vector3(0, 100, 0) }.Add<Camera>();
        eye.Ortho = true;
        eye.OrthoSize = 5;
        eye.Mask = 0;
        eye.Clear = ClearKind.Depth;
        eye.Depth = depth;
        return Canvas(eye, order);
    }

    /// <summary>Makes the camera and canvas that the client's widgets look for. Returns the node for widgets.</summary>
    public static Node Screen(Color background)
    {
        var root = new Node("UIRoot") { LocalPosition = new Vector3(0, 100, 0) };
        int layer = Layers.Number("GUI");
        var eye = new Node("Camera", root) { Layer = layer, LocalPosition = new Vector3(0, 0, -100) }.Add<Camera>();
        eye.Ortho = true;
        eye.OrthoSize = 5;
        eye.Clear = ClearKind.Color;
        eye.Background = background;
        Node canvas = Canvas(eye, 0);
        canvas.Name = "Canvas_Main";
        canvas.MoveUnder(root, true);
        canvas.Layer = layer;
        return Stretch("Canvas_Fit", canvas);
    }

    /// <summary>A canvas that covers the view of a camera. What has a higher order stands in front.</summary>
    public static Node Canvas(Camera camera, int order)
    {
        var node = new Node("Canvas") { Active = false };
        node.Add<CanvasFit>();
        var canvas = node.Add<Canvas>();
        canvas.Camera = camera;
        canvas.OwnOrder = true;
        canvas.Order = order;
        node.Active = true;
        return node;
    }

    /// <summary>A node that is as large as its parent.</summary>
    public static Node Stretch(string name, Node above)
    {
        var node = new Node(name, above) { Layer = above.Layer };
        var rect = node.Add<UiRect>();
        rect.AnchorMin = Vector2.Zero;
        rect.AnchorMax = Vector2.One;
        return node;
    }

    public static Node Area(Node above, string name, float x, float y, float width, float height)
    {
        var node = new Node(name, above);
        var rect = node.Add<UiRect>();
        rect.AnchorMin = new Vector2(0, 1);
        rect.AnchorMax = new Vector2(0, 1);
        rect.SizeOffset = new Vector2(width, height);
        rect.Anchored = new Vector2(x + width / 2, -y - height / 2);
        return node;
    }

    public static Image Panel(Node above, float x, float y, float width, float height, Color fill, Color line)
    {
        var image = Area(above, "Panel", x, y, width, height).Add<Image>();
        image.Kind = ImageKind.Sliced;
        image.Sprite = PanelPicture.Make(fill, line);
        return image;
    }

    public static Image Disc(Node above, float x, float y, float size, Color fill, Color line)
    {
        var image = Area(above, "Disc", x, y, size, size).Add<Image>();
        image.Sprite = PanelPicture.Disc(fill, line);
        return image;
    }

    public static Label Text(
        Node above,
        float x,
        float y,
        float width,
        float height,
        string text,
        int size,
        Color color,
        Align align = Align.Left
    )
    {
        var label = Area(above, "Text", x, y, width, height).Add<Label>();
        label.Text = text;
        label.Size = size;
        label.Color = color;
        label.Align = align;
        label.TakesPointer = false;
        return label;
    }
}
