using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Vorn.Desktop;

/// <summary>
/// The engine's platform on a desktop computer: a <see cref="GlWindow"/>, its <see cref="Devices"/>, and sound.
/// </summary>
public sealed class DesktopPlatform : IPlatform, IDisposable
{
    readonly VirtualScreen? screen = VirtualScreen.StartIfNeeded();
    readonly GlWindow window;
    readonly GlRenderer renderer;
    readonly Devices devices;
    readonly SoundDevice? sound;

    public DesktopPlatform(WindowOptions options)
    {
        try
        {
            window = new GlWindow(options);
        }
        catch
        {
            screen?.Dispose();
            throw;
        }

        devices = new Devices(window);
        renderer = new GlRenderer(options.Samples, Width, Height);
        if (options.Sound)
            sound = new SoundDevice();
    }

    /// <summary>
    /// The number of meshes, textures, targets and programs that the graphics card holds for the game.
    /// </summary>
    public static int GpuObjects => GpuObject.Count;

    public int Width => window.PictureWidth;
    public int Height => window.PictureHeight;
    public bool IsMinimized => window.IsMinimized;

    /// <inheritdoc cref="GlWindow.HasFocus"/>
    public bool HasFocus => window.HasFocus;
    public bool CloseAsked => devices.CloseAsked;

    /// <summary>
    /// Whether somebody may see the window. False if it is hidden, or if a virtual screen had to be started for it.
    /// </summary>
    public bool IsWatched => screen == null && !window.IsHidden;

    /// <summary>While this is off, frames are stepped but not drawn; for long stretches that nobody watches.</summary>
    public bool Draws { get; set; } = true;

    /// <summary>Whether frames are stepped but not drawn, since the window is minimised.</summary>
    internal bool Rests { get; set; }

    public string Clipboard
    {
        get => SDL_GetClipboardText() ?? "";
        set => SDL_SetClipboardText(value);
    }

    public bool KeepAwake
    {
        set => _ = value ? SDL_DisableScreenSaver() : SDL_EnableScreenSaver();
    }

    /// <summary>
    /// The languages that the user prefers, such as "zh" or "de", the best first. Empty if the system names none.
    /// </summary>
    public static unsafe string[] SystemLanguages
    {
        get
        {
            if (OperatingSystem.IsLinux())
                return EnvironmentLanguages.Read(Environment.GetEnvironmentVariable);

            int count;
            var locales = SDL_GetPreferredLocales(&count);
            string[] languages = new string[locales == null ? 0 : count];
            for (int i = 0; i < languages.Length; i++)
                languages[i] = Marshal.PtrToStringUTF8((nint)locales[i]->language) ?? "";
            SDL_free(locales);
            return languages;
        }
    }

    public string DeviceModel => $"{Environment.OSVersion.Platform} {RuntimeInformation.OSArchitecture}";

    /// <summary>A random name that the settings keep.</summary>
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

    /// <summary>
    /// Shows a text in a message box of the system, and returns when that is closed. Works without a game window.
    /// </summary>
    public static unsafe void ShowMessage(string title, string text) =>
        SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, text, null);

    /// <summary>
    /// From now on the picture has this size in pixels. The window stays as it is, and shows the picture larger or
    /// smaller: not every system lets a program choose a window's size.
    /// </summary>
    public void Resize(int width, int height) => window.FixPicture(width, height);

    public void Poll(InputFrame into) => devices.Read(into);

    public void Sound(in SoundCommand command) => sound?.Take(command);

    public void Draw(DrawList list)
    {
        if ((Draws && !Rests) || !list.IsFrame)
            renderer.Draw(list, Width, Height);
    }

    public void Copy(Texture source, RenderTexture? output, Material? through) =>
        renderer.Copy(source, output, through);

    public void Read(RenderTexture? source, Texture into) => renderer.Read(source, into);

    public void Forget(Asset asset) => renderer.Forget(asset);

    public bool Compiles(Shader shader) => renderer.Compiles(shader);

    /// <summary>
    /// Ends a frame: puts the finished picture into the window, and takes the system's events. A hidden window gets no
    /// picture, since the swap might never end.
    /// </summary>
    public void Show(int targetRate)
    {
        if (Draws && !Rests && !window.IsHidden)
        {
            renderer.Show(window.Viewport, window.HasBars);
            window.Swap(targetRate);
        }

        // Frames whose input comes from Input.Feed do not call Poll, but the window always has to answer the system.
        devices.Gather();
        sound?.PassUnheard();
    }

    /// <summary>
    /// Opens a web address in the browser. Anything else is refused, since the text may come from a server.
    /// </summary>
    public void OpenUrl(string url)
    {
        bool isWeb = Uri.TryCreate(url, UriKind.Absolute, out Uri? address) && address.Scheme is "http" or "https";
        if (!isWeb)
            Report.Warning($"not a web address: {url}");
        else if (!SDL_OpenURL(address!.AbsoluteUri))
            Report.Warning($"no browser could be opened for {address.Host}");
    }

    /// <summary>Desktop machines have nothing that could shake.</summary>
    public void Vibrate(int kind) { }

    public void Dispose()
    {
        sound?.Dispose();
        window.Dispose();
        GlRenderer.Close();
        screen?.Dispose();
    }
}
