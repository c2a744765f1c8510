namespace Vorn;

/// <summary>
/// Gives a root canvas the width or height of a reference size; see <see cref="MatchHeight"/>. The other side follows
/// from the shape of the view.
/// </summary>
public sealed class CanvasFit : Component
{
    Vector2 reference = new(1920, 1080);
    float matchHeight = 1f;

    [Data]
    public Vector2 Reference
    {
        get => reference;
        set
        {
            reference = value;
            Refit();
        }
    }

    /// <summary>0 keeps the reference width, 1 the reference height. Values between them are a compromise.</summary>
    [Data]
    public float MatchHeight
    {
        get => matchHeight;
        set
        {
            matchHeight = value;
            Refit();
        }
    }

    void Refit()
    {
        if (IsReady)
            Node.Get<Canvas>()?.Fit();
    }

    /// <summary>The canvas's size for a view of that shape.</summary>
    internal Vector2 SizeFor(float aspect)
    {
        var size = Vector2.Max(reference, Vector2.One);
        float height = size.X / aspect * MathF.Pow(size.Y * aspect / size.X, Math.Clamp(matchHeight, 0f, 1f));
        return new(height * aspect, height);
    }
}
