using Raylib_cs;

namespace Vorn.Desktop;

/// <summary>How the window opens.</summary>
public sealed class WindowOptions
{
    public string Title { get; set; } = "Vorn";
    public int Width { get; set; } = 1600;
    public int Height { get; set; } = 900;

    /// <summary>Samples a pixel for smooth edges; -1 takes 4 on a graphics card and none when the processor draws.</summary>
    public int Samples { get; set; } = -1;
    public bool Sound { get; set; } = true;
}

/// <summary>The engine's window on a desktop machine.</summary>
public sealed class DesktopPlatform : IPlatform, IDisposable
{
    readonly VirtualScreen? screen = VirtualScreen.StartIfNeeded();
    readonly Picture picture;
    readonly Devices devices = new();
    readonly SoundDevice? sound;
    readonly Awake awake = new();
    int rate;
    int framesSince;

    public DesktopPlatform(WindowOptions options)
    {
        WindowLog.Attach();
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow);
        Raylib.InitWindow(options.Width, options.Height, options.Title);
        if (!Raylib.IsWindowReady())
        {
            screen?.Dispose();
            throw new InvalidOperationException("no window: there is no display, or it has no OpenGL 3.3");
        }
        Raylib.SetWindowMinSize(640, 360);
        Raylib.SetExitKey(KeyboardKey.Null); // Escape is the game's back key
        picture = new Picture(options.Samples, Width, Height);
        if (options.Sound)
            sound = new SoundDevice();
    }

    public int Width => Raylib.GetRenderWidth();
    public int Height => Raylib.GetRenderHeight();
    public bool IsMinimized => Raylib.IsWindowMinimized();
    public bool CloseAsked => Raylib.WindowShouldClose();

    /// <summary>As if the player had dragged the window's corner.</summary>
    public void Resize(int width, int height) => Raylib.SetWindowSize(width, height);

    /// <summary>Nobody sees the window.</summary>
    public bool IsVirtual => screen != null;

    /// <summary>Off, frames are stepped but not drawn; for long ways that nobody watches.</summary>
    public bool Draws { get; set; } = true;

    public void Poll(InputFrame into) => devices.Read(into);

    public void Sound(in SoundOrder order) => sound?.Take(order);

    public void Draw(DrawList list)
    {
        if (Draws)
            picture.Draw(list, Width, Height);
    }

    public void Copy(Texture source, RenderTexture? output, Material? through) => picture.Copy(source, output, through);

    public void Read(RenderTexture? source, Texture into) => picture.Read(source, into);

    public void Forget(Asset asset) => picture.Forget(asset);

    public bool Compiles(Shader shader) => picture.Compiles(shader);

    /// <summary>Puts the finished picture into the window and gathers what the devices did since.</summary>
    public void Show(int targetRate)
    {
        if (!Draws)
        {
            Raylib.PollInputEvents();
            return;
        }
        // The window may have gone to another display; asking each frame would wait for the system each frame.
        if (targetRate != rate || ++framesSince > 300)
            Synchronise(targetRate);
        picture.Show(Width, Height);
        Raylib.SwapScreenBuffer();
        Raylib.PollInputEvents();
    }

    /// <summary>Waiting for the display would hold a slower game to fractions of its rate.</summary>
    void Synchronise(int targetRate)
    {
        rate = targetRate;
        framesSince = 0;
        int display = Raylib.GetMonitorRefreshRate(Raylib.GetCurrentMonitor());
        if (display > 0 && targetRate >= display)
            Raylib.SetWindowState(ConfigFlags.VSyncHint);
        else
            Raylib.ClearWindowState(ConfigFlags.VSyncHint);
    }

    public string Clipboard
    {
        get => Raylib.GetClipboardText_();
        set => Raylib.SetClipboardText(value);
    }

    public bool KeepAwake
    {
        set => awake.Set(value);
    }
    public string DeviceModel =>
        $"{Environment.OSVersion.Platform} {System.Runtime.InteropServices.RuntimeInformation.OSArchitecture}";

    /// <summary>A random name that this installation keeps.</summary>
    public string DeviceId
    {
        get
        {
            string id = Settings.Get("DeviceId");
            if (id != "")
                return id;

            id = Guid.NewGuid().ToString("N");
            Settings.Set("DeviceId", id);
            return id;
        }
    }

    public void OpenUrl(string url) => Browser.Open(url);

    /// <summary>Desktop machines have nothing that could shake.</summary>
    public void Vibrate(int kind) { }

    public void Dispose()
    {
        awake.Set(false);
        sound?.Dispose();
        Raylib.CloseWindow();
        Picture.Close();
        screen?.Dispose();
    }
}
