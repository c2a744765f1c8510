using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;
using SDL;

namespace Vorn.Desktop;

/// <summary>A screen in memory, so that windows can open on a Linux machine without a display.</summary>
sealed partial class VirtualScreen : IDisposable
{
    const string Display = "DISPLAY";
    const string MessageBus = "DBUS_SESSION_BUS_ADDRESS";

    readonly Process server;
    readonly string? displayBefore = Environment.GetEnvironmentVariable(Display);
    readonly string? busBefore = Environment.GetEnvironmentVariable(MessageBus);

    VirtualScreen(Process server, string display)
    {
        this.server = server;
        Set(Display, display);
        // Keeps a message bus from being started on this screen. It would be the first program there, and when it
        // left, the screen would end.
        if (!HasValue(MessageBus))
            Set(MessageBus, "disabled:");
        SDL3.SDL_SetHintWithPriority(SDL3.SDL_HINT_VIDEO_DRIVER, "x11", SDL_HintPriority.SDL_HINT_OVERRIDE);
        AppDomain.CurrentDomain.ProcessExit += End; // also when the program ends before it has a window
    }

    /// <summary>Null when there is a display, or nothing that could stand in for one.</summary>
    public static VirtualScreen? StartIfNeeded()
    {
        if (!OperatingSystem.IsLinux() || HasValue(Display) || HasValue("WAYLAND_DISPLAY"))
            return null;

        VirtualScreen? screen = Start();
        if (screen == null)
            Report.Error("There is no display, and no Xvfb to stand in for one.");
        else
            Report.Info("There is no display: the window opens on a virtual screen.");
        return screen;
    }

    /// <summary>
    /// Starts a virtual screen. All windows open on it from now on, also when there is a display. Null without Xvfb.
    /// </summary>
    public static VirtualScreen? Start()
    {
        // Xvfb picks a free number and prints it. With "-terminate" it ends with its last window, even when that one
        // was killed.
        var order = new ProcessStartInfo(
            "Xvfb",
            ["-displayfd", "1", "-screen", "0", "1920x1080x24", "-nolisten", "tcp", "-terminate"]
        )
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        try
        {
            Process server = Process.Start(order)!;
            server.ErrorDataReceived += (_, _) => { };
            server.BeginErrorReadLine();
            string? number = server.StandardOutput.ReadLine();
            if (number != null)
                return new VirtualScreen(server, ":" + number);
            server.Dispose();
        }
        catch (Win32Exception) { }
        return null;
    }

    public void Dispose()
    {
        SDL3.SDL_ResetHint(SDL3.SDL_HINT_VIDEO_DRIVER);
        Set(Display, displayBefore);
        Set(MessageBus, busBefore);
        AppDomain.CurrentDomain.ProcessExit -= End;
        if (!server.WaitForExit(1000))
            server.Kill();
        server.Dispose();
    }

    void End(object? sender, EventArgs e) => server.Kill();

    static void Set(string variable, string? value)
    {
        Environment.SetEnvironmentVariable(variable, value);
        _ = value == null ? RemoveVariable(variable) : SetVariable(variable, value, 1);
    }

    static bool HasValue(string variable) => !string.IsNullOrEmpty(Environment.GetEnvironmentVariable(variable));

    // .NET changes only its own copy of the environment; the window library reads the real one.
    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetVariable(string name, string value, int overwrite);

    [LibraryImport("libc", EntryPoint = "unsetenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int RemoveVariable(string name);
}
