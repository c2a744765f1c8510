using SDL;
using static SDL.SDL3;

namespace Vorn.Desktop;

// The window opens with OpenGL 3.3, else with 3.1, as on a Raspberry Pi. If both fail, it tries them again through EGL:
// some remote displays offer OpenGL only there.
sealed unsafe partial class GlWindow
{
    void Open(WindowOptions options)
    {
        string? missing = Begin(options, byEgl: false);
        if (missing == null || Begin(options, byEgl: true) == null)
            return;

        SDL_Quit();
        throw new NoWindowException($"The game cannot open its window: {missing}".TrimEnd());
    }

    /// <summary>Tries to open the window. Returns what is missing; null when the window is open.</summary>
    string? Begin(WindowOptions options, bool byEgl)
    {
        // The library looks at this when it begins.
        SDL_SetHint(SDL_HINT_VIDEO_FORCE_EGL, byEgl ? "1" : "0");
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
            return $"there is no display. {SDL_GetError()}";

        string? missing = Create(options, minorVersion: 3);
        if (missing != null)
            missing = Create(options, minorVersion: 1);
        if (missing == null)
            return null;

        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
        return missing;
    }

    /// <inheritdoc cref="Begin"/>
    string? Create(WindowOptions options, int minorVersion)
    {
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, minorVersion);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(
            SDL_GLAttr.SDL_GL_CONTEXT_FLAGS,
            (int)SDL_GLContextFlag.SDL_GL_CONTEXT_FORWARD_COMPATIBLE_FLAG
        );
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 0);

        (PictureWidth, PictureHeight) = options.Width > 0 ? (options.Width, options.Height) : FitToScreen();
        SDL_WindowFlags flags =
            SDL_WindowFlags.SDL_WINDOW_OPENGL
            | SDL_WindowFlags.SDL_WINDOW_RESIZABLE
            | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;
        if (IsHidden)
            flags |= SDL_WindowFlags.SDL_WINDOW_HIDDEN;
        window = SDL_CreateWindow(options.Title, PictureWidth, PictureHeight, flags);
        context = window == null ? null : SDL_GL_CreateContext(window);
        string? missing = context == null ? SDL_GetError() : Gl.Load();
        if (missing == null)
            return null;

        Close();
        return $"the display lacks OpenGL 3.1, or a part of it. {missing}";
    }

    void Close()
    {
        SDL_GL_DestroyContext(context);
        SDL_DestroyWindow(window);
    }
}
