using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Vorn.Desktop;

/// <summary>Keeps the display from going dark while a game runs without input.</summary>
sealed partial class Awake
{
    Process? guard;
    bool on;

    public void Set(bool wanted)
    {
        if (wanted == on)
            return;

        on = wanted;
        if (OperatingSystem.IsWindows())
            SetThreadExecutionState(wanted ? 0x80000003 : 0x80000000);
        else if (wanted)
            Start();
        else
            Stop();
    }

    // The system's own tools hold the display awake as long as they live, and they end with this program.
    void Start()
    {
        string me = Environment.ProcessId.ToString();
        ProcessStartInfo order = OperatingSystem.IsMacOS()
            ? new("caffeinate", ["-d", "-w", me])
            : new(
                "systemd-inhibit",
                ["--what=idle", "--why=a game is running", "tail", "--pid=" + me, "-f", "/dev/null"]
            );
        order.RedirectStandardError = order.RedirectStandardOutput = true;
        try
        {
            guard = Process.Start(order);
        }
        catch (System.ComponentModel.Win32Exception)
        {
            guard = null;
        } // not installed: the display follows its own settings
    }

    void Stop()
    {
        if (guard is { HasExited: false })
            guard.Kill(entireProcessTree: true);
        guard?.Dispose();
        guard = null;
    }

    [LibraryImport("kernel32.dll")]
    private static partial uint SetThreadExecutionState(uint flags);
}
