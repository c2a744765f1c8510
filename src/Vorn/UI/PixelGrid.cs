namespace Vorn;

/// <summary>Where the pixels of the screen lie on a canvas, so that text can stand right on them.</summary>
record struct PixelGrid
{
    Vector2 origin;

    /// <summary>How many pixels a unit of the canvas has.</summary>
    public float PerUnit;

    /// <summary>How many pixels a unit has on the root canvas, and on whatever is not scaled there.</summary>
    public float Unscaled;

    /// <summary>Whether the canvas has a camera, and its x axis runs straight to the right in the view.</summary>
    bool isStraight;

    internal static PixelGrid Of(Canvas canvas)
    {
        var root = canvas.Root;
        float plain = Draw.PixelHeight / (float)Draw.Height;
        if (root.Camera is not { } camera || !camera.IsAlive())
            return new() { PerUnit = plain, Unscaled = plain };

        var picture = camera.Target.IsAlive()
            ? new Vector2(camera.Target.Width, camera.Target.Height)
            : new(Draw.PixelWidth, Draw.PixelHeight);
        const float reach = 1000;
        var from = On(camera, canvas.Node, default) * picture;
        var to = On(camera, canvas.Node, new(reach, 0, 0)) * picture;
        return new()
        {
            origin = from,
            PerUnit = Vector2.Distance(from, to) / reach,
            isStraight = MathF.Abs(to.Y - from.Y) < 0.05f && to.X > from.X,
            Unscaled = root.Node.Get<UiRect>()?.Size.Y is > 0 and var height ? picture.Y / height : plain,
        };
    }

    static Vector2 On(Camera camera, Node node, Vector3 p) =>
        camera.ToView(node.PointToWorld(p)) is var v ? new(v.X, v.Y) : default;

    /// <summary>
    /// The offset from a point of the canvas to the nearest corner of a pixel; 0 if the canvas is not straight.
    /// </summary>
    internal readonly Vector2 Snap(Vector2 at)
    {
        if (!isStraight || PerUnit <= 0)
            return default;

        var pixel = origin + at * PerUnit;
        return (new Vector2(MathF.Round(pixel.X), MathF.Round(pixel.Y)) - pixel) / PerUnit;
    }
}
