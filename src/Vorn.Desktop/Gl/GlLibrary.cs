/*
 * Opens the system's OpenGL library once, on first use, and resolves names in two steps. Find
 * first asks the platform's own lookup function, where there is one, and then falls back to the
 * library's plain exports.
 */
using System.Runtime.InteropServices;

namespace Vorn.Desktop;

/// <summary>Finds OpenGL functions by name in the system's own library; the window library keeps its table to itself.</summary>
static unsafe class GlLibrary
{
    /// <summary>
    /// Must stay above lookUp: static fields are initialised in the order they are written, and
    /// LookUp searches this handle.
    /// </summary>
    static readonly nint library = Open();
    static readonly delegate* unmanaged<byte*, nint> lookUp = LookUp();

    /// <summary>
    /// Returns the function's address, or 0 if neither way finds it.
    /// </summary>
    public static nint Find(string name)
    {
        if (lookUp != null)
        {
            // The lookup function needs a zero-terminated C string, which is freed right after the
            // call.
            nint text = Marshal.StringToCoTaskMemUTF8(name);
            nint at = lookUp((byte*)text);
            Marshal.FreeCoTaskMem(text);
            if (at is < -1 or > 3)
                return at; // Windows answers -1 to 3 for "not here"
        }
        // On Windows the lookup function does not return the OpenGL 1.1 functions, but
        // opengl32.dll exports them. On macOS this is the only way.
        return NativeLibrary.TryGetExport(library, name, out nint export) ? export : 0;
    }

    static nint Open()
    {
        string[] names =
            OperatingSystem.IsWindows() ? ["opengl32.dll"]
            : OperatingSystem.IsMacOS() ? ["/System/Library/Frameworks/OpenGL.framework/OpenGL"]
            : ["libGL.so.1", "libGL.so"];
        // The first name that loads wins, so on Linux the versioned library is preferred to the
        // plain name. The handle is never closed, as the addresses point into it.
        foreach (string name in names)
            if (NativeLibrary.TryLoad(name, out nint at))
                return at;
        throw new DllNotFoundException("no OpenGL library on this machine");
    }

    static delegate* unmanaged<byte*, nint> LookUp()
    {
        string? name =
            OperatingSystem.IsWindows() ? "wglGetProcAddress"
            : OperatingSystem.IsMacOS() ? null
            : "glXGetProcAddressARB";
        // Null, when there is no such export, makes Find use the exports alone.
        return name != null && NativeLibrary.TryGetExport(library, name, out nint at)
            ? (delegate* unmanaged<byte*, nint>)at
            : null;
    }
}
