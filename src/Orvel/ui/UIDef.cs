namespace Orvel;

/// <summary>Colours that controls share.</summary>
public static class UIDef
{
    /// <summary>The tint of what can be used.</summary>
    public static readonly Color COLOR_FUNCTION_NORMAL = new(1, 1, 1, 1);

    /// <summary>The tint of what cannot be used; the icons' material draws it grey.</summary>
    public static readonly Color COLOR_FUNCTION_GRAY = new(0, 0, 1, 1);
    public static readonly Color COLOR_NUM_GREEN = new(0.3529412f, 1.0222223f, 0.15686275f, 1);
}
