/*
 * Holds the OpenGL entry points as static function pointers that start out null. Load fills them
 * by reflection, so a field's name decides which function it gets, and its signature must match
 * the C declaration because nothing checks it. Load has to succeed with a current context before
 * anything else here is used, since a call through a null pointer crashes the process. The small
 * helpers after it wrap the pointer-based calls that create, delete and query one object or value.
 * The table is shared by the whole process, so it serves one context at a time.
 */
using System.Reflection;
using static Vorn.Desktop.GlName;

namespace Vorn.Desktop;

/// <summary>The OpenGL 3.1 functions that the back end calls. Each field is named after its function.</summary>
static unsafe class Gl
{
    #pragma warning disable CS0649 // Load assigns them
    // csharpier-ignore-start
    public static delegate* unmanaged<uint, void> Enable;
    public static delegate* unmanaged<uint, void> Disable;
    public static delegate* unmanaged<float, float, float, float, void> ClearColor;
    public static delegate* unmanaged<double, void> ClearDepth;
    public static delegate* unmanaged<uint, void> Clear;
    public static delegate* unmanaged<int, int, int, int, void> Viewport;
    public static delegate* unmanaged<int, int, int, int, void> Scissor;
    public static delegate* unmanaged<uint, void> DepthFunc;
    /// <summary>
    /// OpenGL's booleans are single bytes, hence byte with 0 or 1 here and in ColorMask. A depth
    /// clear obeys this mask too, which is why GlRenderer sets it to 1 before clearing.
    /// </summary>
    public static delegate* unmanaged<byte, void> DepthMask;
    public static delegate* unmanaged<byte, byte, byte, byte, void> ColorMask;
    public static delegate* unmanaged<uint, void> CullFace;
    public static delegate* unmanaged<uint, void> FrontFace;
    /// <summary>
    /// The factors come in the order source colour, destination colour, source alpha, destination
    /// alpha.
    /// </summary>
    public static delegate* unmanaged<uint, uint, uint, uint, void> BlendFuncSeparate;
    public static delegate* unmanaged<int, uint*, void> GenTextures;
    public static delegate* unmanaged<int, uint*, void> DeleteTextures;
    public static delegate* unmanaged<uint, void> ActiveTexture;
    public static delegate* unmanaged<uint, uint, void> BindTexture;
    public static delegate* unmanaged<uint, int, int, int, int, int, uint, uint, void*, void> TexImage2D;
    public static delegate* unmanaged<uint, int, int, int, int, int, uint, uint, void*, void> TexSubImage2D;
    public static delegate* unmanaged<uint, uint, int, void> TexParameteri;
    public static delegate* unmanaged<uint, void> GenerateMipmap;
    /// <summary>
    /// Row alignment is 4 bytes by default. GlRenderer sets it to 1 for both directions, so rows of
    /// pixels are taken as tightly packed.
    /// </summary>
    public static delegate* unmanaged<uint, int, void> PixelStorei;
    public static delegate* unmanaged<int, int, int, int, uint, uint, void*, void> ReadPixels;
    public static delegate* unmanaged<int, uint*, void> GenFramebuffers;
    public static delegate* unmanaged<int, uint*, void> DeleteFramebuffers;
    /// <summary>
    /// Framebuffer 0 is the window itself.
    /// </summary>
    public static delegate* unmanaged<uint, uint, void> BindFramebuffer;
    public static delegate* unmanaged<uint, uint, uint, uint, int, void> FramebufferTexture2D;
    public static delegate* unmanaged<uint, uint, uint, uint, void> FramebufferRenderbuffer;
    public static delegate* unmanaged<uint, uint> CheckFramebufferStatus;
    /// <summary>
    /// Takes two corners of the source, then two corners of the destination, not widths and
    /// heights.
    /// </summary>
    public static delegate* unmanaged<int, int, int, int, int, int, int, int, uint, uint, void> BlitFramebuffer;
    public static delegate* unmanaged<int, uint*, void> GenRenderbuffers;
    public static delegate* unmanaged<int, uint*, void> DeleteRenderbuffers;
    public static delegate* unmanaged<uint, uint, void> BindRenderbuffer;
    public static delegate* unmanaged<uint, int, uint, int, int, void> RenderbufferStorageMultisample;
    public static delegate* unmanaged<int, uint*, void> GenBuffers;
    public static delegate* unmanaged<int, uint*, void> DeleteBuffers;
    public static delegate* unmanaged<uint, uint, void> BindBuffer;
    /// <summary>
    /// Null data only reserves memory of that size, as GpuMesh.Reserve does. Calling it again on a
    /// buffer replaces its storage, so earlier contents are lost.
    /// </summary>
    public static delegate* unmanaged<uint, nint, void*, uint, void> BufferData;
    /// <summary>
    /// Offset and size are in bytes and must stay within what BufferData reserved.
    /// </summary>
    public static delegate* unmanaged<uint, nint, nint, void*, void> BufferSubData;
    public static delegate* unmanaged<uint, uint, uint, void> BindBufferBase;
    public static delegate* unmanaged<uint, uint, uint, nint, nint, void> BindBufferRange;
    public static delegate* unmanaged<int, uint*, void> GenVertexArrays;
    public static delegate* unmanaged<int, uint*, void> DeleteVertexArrays;
    public static delegate* unmanaged<uint, void> BindVertexArray;
    public static delegate* unmanaged<uint, void> EnableVertexAttribArray;
    public static delegate* unmanaged<uint, void> DisableVertexAttribArray;
    /// <summary>
    /// With a buffer bound to GL_ARRAY_BUFFER, the last argument is a byte offset into it and not
    /// an address. The call also records that buffer in the bound vertex array.
    /// </summary>
    public static delegate* unmanaged<uint, int, uint, byte, int, void*, void> VertexAttribPointer;
    /// <summary>
    /// Sets the value that all vertices get while the attribute's array is disabled. GlRenderer
    /// uses it for meshes without colours or normals.
    /// </summary>
    public static delegate* unmanaged<uint, float, float, float, float, void> VertexAttrib4f;
    /// <summary>
    /// The last argument is a byte offset into the bound index buffer: to start at index 6 of
    /// 32-bit indices, pass 24.
    /// </summary>
    public static delegate* unmanaged<uint, int, uint, void*, void> DrawElements;
    public static delegate* unmanaged<void> Flush;
    public static delegate* unmanaged<uint, int, int, void> DrawArrays;
    public static delegate* unmanaged<uint, uint> CreateShader;
    public static delegate* unmanaged<uint, void> DeleteShader;
    /// <summary>
    /// Takes an array of strings and an array of their lengths. With lengths given, the strings
    /// need no terminating zero.
    /// </summary>
    public static delegate* unmanaged<uint, int, byte**, int*, void> ShaderSource;
    public static delegate* unmanaged<uint, void> CompileShader;
    public static delegate* unmanaged<uint, uint, int*, void> GetShaderiv;
    public static delegate* unmanaged<uint, int, int*, byte*, void> GetShaderInfoLog;
    public static delegate* unmanaged<uint> CreateProgram;
    public static delegate* unmanaged<uint, void> DeleteProgram;
    public static delegate* unmanaged<uint, uint, void> AttachShader;
    public static delegate* unmanaged<uint, void> LinkProgram;
    public static delegate* unmanaged<uint, void> UseProgram;
    public static delegate* unmanaged<uint, uint, int*, void> GetProgramiv;
    public static delegate* unmanaged<uint, int, int*, byte*, void> GetProgramInfoLog;
    public static delegate* unmanaged<uint, uint, int, int*, int*, uint*, byte*, void> GetActiveUniform;
    public static delegate* unmanaged<uint, byte*, int> GetUniformLocation;
    public static delegate* unmanaged<uint, byte*, uint> GetUniformBlockIndex;
    public static delegate* unmanaged<uint, uint, uint, void> UniformBlockBinding;
    /// <summary>
    /// This and the other Uniform functions write to the program in use, so UseProgram must come
    /// first. The program keeps the values until they are set again.
    /// </summary>
    public static delegate* unmanaged<int, int, void> Uniform1i;
    public static delegate* unmanaged<int, float, void> Uniform1f;
    public static delegate* unmanaged<int, float, float, void> Uniform2f;
    public static delegate* unmanaged<int, float, float, float, void> Uniform3f;
    public static delegate* unmanaged<int, float, float, float, float, void> Uniform4f;
    public static delegate* unmanaged<int, int, byte, float*, void> UniformMatrix4fv;
    public static delegate* unmanaged<uint, int*, void> GetIntegerv;
    public static delegate* unmanaged<uint, byte*> GetString;
    // csharpier-ignore-end
#pragma warning restore CS0649

    /// <summary>The context has less than OpenGL 3.3, so shaders are written in an older language.</summary>
    public static bool IsOld { get; private set; }

    /// <summary>
    /// Finds the OpenGL functions of the current context. Call it for each new context: the functions of the
    /// previous context may lie in a library that is gone.
    /// </summary>
    /// <returns>The name of a missing function or extension; null if nothing is missing.</returns>
    public static string? Load()
    {
        // GetFields returns public fields only, so the private field behind IsOld is left out. A
        // public field added here that is not an OpenGL function would be looked up as one and
        // make Load fail.
        foreach (FieldInfo function in typeof(Gl).GetFields())
        {
            // The field Enable, for example, becomes "glEnable".
            string name = "gl" + function.Name;
            nint at = SDL.SDL3.SDL_GL_GetProcAddress(name);
            if (at == 0)
                return name;

            // The null is the target object, as the fields are static. The address is stored
            // without any check against the field's signature.
            function.SetValue(null, at);
        }

        // Needs GetIntegerv, so it must follow the loop. Version 3.1 gives 31 and counts as old;
        // 3.3 gives 33 and does not.
        IsOld = Get(GL_MAJOR_VERSION) * 10 + Get(GL_MINOR_VERSION) < 33;
        // Fixed attribute locations in shader source are part of the language from OpenGL 3.3 on;
        // an older context needs this extension for them.
        const string Places = "GL_ARB_explicit_attrib_location";
        return IsOld && !SDL.SDL3.SDL_GL_ExtensionSupported(Places) ? Places : null;
    }

    /// <summary>Deletes the object with that function, unless the id is 0, and sets the id to 0.</summary>
    public static void Delete(delegate* unmanaged<int, uint*, void> delete, ref uint id)
    {
        // Lets a caller delete something that was not created yet or was deleted before.
        if (id == 0)
            return;

        // The id may be a field of an object on the heap, so it is pinned while OpenGL reads it.
        fixed (uint* p = &id)
            delete(1, p);
        // Cleared because OpenGL may hand the same id to a new object, which a second delete would
        // then destroy.
        id = 0;
    }

    /// <summary>
    /// Creates one object and returns its id. Pass one of the Gen functions, such as Gl.GenBuffers.
    /// </summary>
    public static uint New(delegate* unmanaged<int, uint*, void> make)
    {
        uint id;
        make(1, &id);
        return id;
    }

    /// <summary>
    /// Only for names that yield a single number: one like GL_VIEWPORT writes four and would
    /// overrun the local variable.
    /// </summary>
    public static int Get(uint name)
    {
        int v;
        GetIntegerv(name, &v);
        return v;
    }

    /// <summary>
    /// Copies OpenGL's zero-terminated text into a managed string; a null pointer gives an empty
    /// string.
    /// </summary>
    public static string Text(uint name) => new((sbyte*)GetString(name));
}
