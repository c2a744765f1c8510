namespace Vorn;

/// <summary>Makes the root canvas as large as a reference width or height.</summary>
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

    /// <summary>0 takes the reference width, 1 the reference height, values between them a mean.</summary>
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
