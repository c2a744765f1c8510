using SDL;
using static SDL.SDL3;

namespace Vorn.Desktop;

/// <summary>
/// The system's window with its OpenGL context. Disposing it also ends the window library's video part.
/// </summary>
sealed unsafe partial class GlWindow : IDisposable
{
    const int LeastWidth = 640;
    const int LeastHeight = 360;
    const int UsualHeight = 900;

    /// <summary>The game's screens need a picture of 4 : 3 at least.</summary>
    const float LeastAspect = 4f / 3;

    /// <summary>On a small screen the window takes this fraction of it at first: its frame needs room, too.</summary>
    const float ShareOfScreen = 0.88f;

    SDL_Window* window;
    SDL_GLContextState* context;

    /// <summary>The picture's size stays as it was asked for, whatever happens to the window.</summary>
    bool fixedSize;

    /// <summary>
    /// The frame rate for which <see cref="Synchronise"/> has last decided whether to wait for the display; 0 makes it
    /// decide again.
    /// </summary>
    int syncedRate;

    public GlWindow(WindowOptions options)
    {
        WindowLog.Attach();
        IsHidden = options.Hidden;
        if (IsHidden)
            SDL_SetHint(SDL_HINT_MAC_BACKGROUND_APP, "1"); // else even a hidden window would take the focus
        SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
        SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");

        SDL_SetAppMetadata(options.Title, null, options.Id);

        // Fingers must not act as the mouse, too: each tap would come twice.
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");

        // Asking for Wayland where there is none leaves a complaint on the terminal.
        if (OperatingSystem.IsLinux() && string.IsNullOrEmpty(Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR")))
            SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "x11");
        Open(options);
        SDL_SetWindowMinimumSize(window, LeastWidth, LeastHeight);
        if (IsHidden)
            FixPicture(PictureWidth, PictureHeight);
        else
            Measure();
    }

    /// <summary>The size of the game's picture in pixels.</summary>
    public int PictureWidth { get; private set; }

    /// <inheritdoc cref="PictureWidth"/>
    public int PictureHeight { get; private set; }

    /// <summary>The area of the window that the picture covers, in pixels from the window's lower left.</summary>
    public Rect Viewport { get; private set; }

    /// <summary>Whether the picture covers only a part of the window. The rest is black.</summary>
    public bool HasBars { get; private set; }

    /// <summary>
    /// The window's size in the system's units for positions. On a dense display there may be fewer of them than
    /// pixels.
    /// </summary>
    public Vector2 Size { get; private set; }

    /// <summary>The window's pixels for each unit of <see cref="Size"/>.</summary>
    public float Density { get; private set; }
    public bool IsHidden { get; }
    public bool IsMinimized => Has(SDL_WindowFlags.SDL_WINDOW_MINIMIZED);

    /// <summary>Whether the keys that are pressed go to this window.</summary>
    public bool HasFocus => Has(SDL_WindowFlags.SDL_WINDOW_INPUT_FOCUS);

    bool Has(SDL_WindowFlags flag) => (SDL_GetWindowFlags(window) & flag) != 0;

    /// <summary>
    /// Measures the window, and fits the picture into it. To be called when the window has another size or is on
    /// another display.
    /// </summary>
    public void Measure()
    {
        int width = 0;
        int height = 0;
        SDL_GetWindowSize(window, &width, &height);
        Size = new Vector2(Math.Max(1, width), Math.Max(1, height));
        SDL_GetWindowSizeInPixels(window, &width, &height);
        width = Math.Max(1, width);
        height = Math.Max(1, height);
        Density = height / Size.Y;
        if (!fixedSize)
        {
            PictureWidth = width;
            PictureHeight = Math.Min(height, Math.Max(1, (int)(width / LeastAspect)));
        }

        // The picture is shown as large as it fits, in the middle of the window.
        float scale = Math.Min((float)width / PictureWidth, (float)height / PictureHeight);
        int across = (int)MathF.Round(PictureWidth * scale);
        int upright = (int)MathF.Round(PictureHeight * scale);
        Viewport = new Rect((width - across) / 2, (height - upright) / 2, across, upright);
        HasBars = across < width || upright < height;
        syncedRate = 0;
    }

    /// <summary>From now on the picture has this size, and the window shows it larger or smaller.</summary>
    public void FixPicture(int width, int height)
    {
        fixedSize = true;
        PictureWidth = width;
        PictureHeight = height;
        Measure();
    }

    public void Swap(int targetRate)
    {
        if (targetRate != syncedRate)
            Synchronise(targetRate);
        SDL_GL_SwapWindow(window);
    }

    /// <summary>Turns the system's input method on, with its list of words next to this area of the window.</summary>
    public void StartTyping(Vector2 corner, Vector2 size)
    {
        var area = new SDL_Rect
        {
            x = (int)corner.X,
            y = (int)corner.Y,
            w = (int)size.X,
            h = (int)size.Y,
        };
        SDL_SetTextInputArea(window, &area, 0);
        SDL_StartTextInput(window);
    }

    public void StopTyping() => SDL_StopTextInput(window);

    public void Dispose()
    {
        Close();
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO); // SDL_Quit waits for a sound server that hangs
    }

    /// <summary>
    /// Has each frame wait for the display if the game is to run at the display's rate or faster. A slower game would
    /// be held to fractions of that rate.
    /// </summary>
    void Synchronise(int targetRate)
    {
        syncedRate = targetRate;
        SDL_DisplayMode* mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(window));
        int display = mode == null ? 0 : (int)MathF.Round(mode->refresh_rate);
        SDL_GL_SetSwapInterval(display > 0 && targetRate >= display ? 1 : 0);
    }

    static (int Width, int Height) FitToScreen()
    {
        SDL_DisplayID display = SDL_GetPrimaryDisplay();
        float height = UsualHeight * Math.Max(1, SDL_GetDisplayContentScale(display));
        SDL_Rect room;
        if (SDL_GetDisplayUsableBounds(display, &room))
            height = Math.Min(height, Math.Min(room.h, room.w * 9f / 16) * ShareOfScreen);

        height = Math.Max(height, LeastHeight);
        return ((int)(height * 16 / 9), (int)height);
    }
}
