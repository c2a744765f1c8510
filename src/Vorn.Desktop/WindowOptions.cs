namespace Vorn.Desktop;

/// <summary>How the window opens.</summary>
public sealed class WindowOptions
{
    public string Title { get; set; } = "Vorn";

    /// <summary>The program's name in Latin letters, by which the system groups its windows.</summary>
    public string Id { get; set; } = "vorn";

    /// <summary>0 chooses a size of 16:9 that fits the screen.</summary>
    public int Width { get; set; }
    public int Height { get; set; }

    /// <summary>Nothing appears on the display, and the picture has the wanted size whatever the display's.</summary>
    public bool Hidden { get; set; }

    /// <summary>
    /// Samples a pixel for smooth edges; -1 takes 4 on a graphics card and none when the processor draws.
    /// </summary>
    public int Samples { get; set; } = -1;
    public bool Sound { get; set; } = true;
}
