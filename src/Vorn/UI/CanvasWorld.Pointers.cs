using System.Runtime.InteropServices;

namespace Vorn;

// Finds what is under a point of the screen, and hands pointers and typing on.
sealed partial class CanvasWorld
{
    readonly PointerRouter router;
    readonly PointerEvent eye = new();

    internal CanvasWorld() => router = new(this);

    internal ClickSense Clicks => router.Sense;

    /// <summary>The box that is typed into, set by <see cref="TextBox.TakeFocus"/>. Null if there is none.</summary>
    internal TextBox? Focus;

    /// <summary>
    /// Handles pointers, typing, and content that goes on scrolling. Called once a frame, before the components' steps.
    /// </summary>
    internal void Point(float delta)
    {
        router.Route();
        if (Focus is { } field)
            field.Type(delta);
        for (int i = Scrolls.Count - 1; i >= 0; i--)
            if (i < Scrolls.Count)
                Scrolls[i].Advance(delta);
    }

    internal void ClickAt(Vector2 at) => router.Click(at);

    internal Node? NodeAt(Vector2 at)
    {
        eye.Position = at;
        Hit(eye);
        return eye.Hit;
    }

    /// <summary>Finds the topmost graphic that takes pointers.</summary>
    internal void Hit(PointerEvent e)
    {
        Update(); // what has changed since the last frame was drawn can be hit, too
        e.Hit = null;
        e.HitWorld = default;
        var best = (Depth: float.MinValue, Order: int.MinValue);
        var all = CollectionsMarshal.AsSpan(runs);
        for (int i = all.Length - 1; i >= 0; i--)
        {
            if (CameraOf(all[i].Canvas) is not { } camera)
                continue;

            var place = (camera.Depth, all[i].Order);
            if (e.Hit is not null && place.CompareTo(best) <= 0)
                continue;
            if (all[i].Canvas.Content.Hit(all[i].Index, camera.Ray(e.Position), out var at) is not { } hit)
                continue;

            e.Hit = hit;
            e.HitWorld = at;
            best = place;
        }
    }

    /// <summary>
    /// The live camera through which pointers touch the canvas: that of the root canvas or, if it has none, the
    /// uppermost camera that shows the canvas on the screen. Null if there is none.
    /// </summary>
    static Camera? CameraOf(Canvas canvas)
    {
        if (canvas.Root.Camera is { } own && own.IsAlive())
            return own.IsLive ? own : null;

        Camera? top = null;
        var cameras = Engine.Current!.Drawing.Cameras;
        for (int i = 0; i < cameras.Count; i++)
            if (
                cameras[i].Target is null
                && (cameras[i].Mask >> canvas.Node.Layer & 1) != 0
                && (top is null || cameras[i].Depth > top.Depth)
            )
                top = cameras[i];
        return top;
    }

    /// <summary>Where a point of the screen lies in a node's own plane.</summary>
    internal static Vector2? ToPlane(Node node, Vector2 screen)
    {
        var canvas = node.Get<Canvas>() ?? node.Above<Canvas>();
        if (canvas is null || CameraOf(canvas) is not { } camera)
            return null;

        return Cut(camera.Ray(screen), node.ToLocal) is { } at ? new Vector2(at.X, at.Y) : null;
    }

    /// <summary>Where the line of a ray crosses the plane z = 0 of a space. Null if it does not.</summary>
    internal static Vector3? Cut(Ray ray, in Matrix4x4 toSpace)
    {
        var from = Vector3.Transform(ray.From, toSpace);
        var dir = Vector3.TransformNormal(ray.Dir, toSpace);
        if (dir.Z == 0)
            return null;

        var at = from - dir * (from.Z / dir.Z);
        return float.IsFinite(at.X + at.Y) ? at with { Z = 0 } : null;
    }
}
