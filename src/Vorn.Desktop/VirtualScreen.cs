using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Vorn.Desktop;

/// <summary>A screen in memory for machines without a display, so that pictures and tests work everywhere.</summary>
sealed partial class VirtualScreen : IDisposable
{
    readonly Process server;

    VirtualScreen(Process server)
    {
        this.server = server;
        AppDomain.CurrentDomain.ProcessExit += End; // also when the program ends before it has a window
    }

    /// <summary>Null when there is a display, or nothing that could stand in for one.</summary>
    public static VirtualScreen? StartIfNeeded()
    {
        if (!OperatingSystem.IsLinux() || HasValue("DISPLAY") || HasValue("WAYLAND_DISPLAY"))
            return null;

        // It picks a free number and tells it; with "-terminate" it goes with its last window, even when that one was
        // killed.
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
            if (number != null && SetVariable("DISPLAY", ":" + number, 1) == 0)
            {
                Environment.SetEnvironmentVariable("DISPLAY", ":" + number);
                Report.Info("There is no display: the window opens on a virtual screen.");
                return new VirtualScreen(server);
            }
            server.Dispose();
        }
        catch (Win32Exception) { }
        Report.Error("There is no display, and no Xvfb to stand in for one.");
        return null;
    }

    public void Dispose()
    {
        _ = RemoveVariable("DISPLAY");
        Environment.SetEnvironmentVariable("DISPLAY", null);
        AppDomain.CurrentDomain.ProcessExit -= End;
        if (!server.WaitForExit(1000))
            server.Kill();
        server.Dispose();
    }

    void End(object? sender, EventArgs e) => server.Kill();

    static bool HasValue(string variable) => !string.IsNullOrEmpty(Environment.GetEnvironmentVariable(variable));

    // .NET changes only its own copy of the environment; the window library reads the real one.
    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetVariable(string name, string value, int overwrite);

    [LibraryImport("libc", EntryPoint = "unsetenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int RemoveVariable(string name);
}
