/*
 * Registers a native callback through which SDL's errors and anything graver are reported as
 * errors and its warnings as warnings, while lower priorities are dropped.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Vorn.Desktop;

/// <summary>Leads the window library's complaints into the engine's log.</summary>
static unsafe class WindowLog
{
    public static void Attach() => SDL_SetLogOutputFunction(&Take, 0);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Take(nint user, int category, SDL_LogPriority priority, byte* text)
    {
        // Copies the native text into a managed string; a null pointer becomes an empty line.
        string line = Marshal.PtrToStringUTF8((nint)text) ?? "";
        if (priority >= SDL_LogPriority.SDL_LOG_PRIORITY_ERROR)
            Report.Error(line);
        else if (priority == SDL_LogPriority.SDL_LOG_PRIORITY_WARN)
            Report.Warning(line);
    }
}
