/*
 * Turns shader descriptions in JSON into Shader objects. ReadAll walks a folder, gives Read the
 * text of each file with a loader confined to that file's own folder, and hands the result to a
 * callback. Read takes its texts from the caller, declares the properties first, then loads the
 * GLSL source and builds the passes through ReadPass. Malformed values are thrown as
 * FormatException, which ReadAll reports before going on to the next file.
 */
using System.Text;

namespace Vorn;

/// <summary>
/// Reads a ".shader.json": "name", "queue", "properties" with their defaults (a number, four numbers, or "white" or
/// "black" for a texture), "source" (the GLSL file beside it), "defines", and "blend", "cull" and "depth", or "passes"
/// with these three and a "define" for each.
/// The source has both shaders: the vertex shader is compiled with VERTEX defined, the fragment shader without.
/// </summary>
static class ShaderFile
{
    /// <summary>Reads all shaders below a folder. One that cannot be read is reported and skipped.</summary>
    public static void ReadAll(string folder, Action<Shader> found)
    {
        // A missing folder counts as one without shaders, whereas GetFiles would throw.
        if (!Directory.Exists(folder))
            return;

        string[] files = Directory.GetFiles(folder, "*.shader.json", SearchOption.AllDirectories);
        // Ordinal sorting hands the shaders over in the same order on every system, whatever order
        // the disk lists them in.
        Array.Sort(files, StringComparer.Ordinal);
        foreach (string file in files)
        {
            try
            {
                string home = Path.GetDirectoryName(file)!;
                found(
                    Read(
                        File.ReadAllText(file),
                        name =>
                            File.ReadAllText(
                                Files.Inside(home, name) ?? throw new FormatException($"{name} is outside the folder")
                            ),
                        $"shader {file}"
                    )
                );
            }
            catch (Exception e)
                when (e is IOException or UnauthorizedAccessException or FormatException or KeyNotFoundException)
            {
                Report.Error($"shader {file}: {e.Message}");
            }
        }
    }

    /// <summary>
    /// The source function gets the name as written in the JSON, and place is passed on to the JSON
    /// parser. A shader is returned only once everything has been read, so a failure never yields
    /// half of one.
    /// </summary>
    public static Shader Read(string json, Func<string, string> source, string place)
    {
        JsonValue all = JsonValue.Parse(json, place) ?? throw new FormatException("empty");
        var shader = new Shader(all.Word("name"), all.Whole("queue", Shader.Opaque));
        if (all.Has("properties"))
        {
            if (all.Member("properties") is not { Kind: JsonKind.Object } properties)
                throw new FormatException("\"properties\" is no object");

            for (int i = 0; i < properties.Names.Count; i++)
                Declare(shader, properties.Names[i], properties.Items[i]);
        }

        string file = all.Word("source");
        string code = source(file);
        var defines = new StringBuilder();
        foreach (JsonValue? define in all.List("defines", []))
            defines.Append("#define ").Append(define?.Text).Append('\n');
        // Without "passes" the whole file serves as its single pass, so its own "blend", "cull",
        // "depth" and "define" apply.
        IReadOnlyList<JsonValue?> passes = all.List("passes", [all]);
        foreach (JsonValue? pass in passes)
            if (pass != null)
                shader.Passes.Add(ReadPass(pass, all, defines.ToString(), code, file));
        return shader;
    }

    /// <summary>
    /// A setting is looked up in the pass, then in the whole file, then in the fallback here.
    /// </summary>
    static ShaderPass ReadPass(JsonValue pass, JsonValue all, string defines, string code, string file)
    {
        string own = pass.Word("define", "");
        // Only "write" turns on depth writing and only "none" turns off the test, so another word
        // such as "test" tests without writing. Unlike blend and cull, the case of the letters
        // matters.
        string depth = pass.Word("depth", all.Word("depth", "write"));
        // "#line 1" makes the compiler's messages give the line numbers of the file.
        string text = $"{defines}{(own == "" ? "" : $"#define {own}\n")}#line 1\n{code}";
        return new ShaderPass
        {
            Vertex = text,
            Fragment = text,
            VertexName = file,
            FragmentName = file,
            Blend = Choice<BlendKind>(pass.Word("blend", all.Word("blend", "none"))),
            Cull = Choice<CullKind>(pass.Word("cull", all.Word("cull", "back"))),
            DepthTest = depth != "none",
            DepthWrite = depth == "write",
        };
    }

    static T Choice<T>(string text)
        where T : struct, Enum =>
        Enum.TryParse(text, ignoreCase: true, out T v)
            ? v
            : throw new FormatException($"\"{text}\" is none of {string.Join(", ", Enum.GetNames<T>())}");

    static void Declare(Shader shader, string name, JsonValue? value)
    {
        switch (value?.Kind)
        {
            // Text other than "black" gives the white texture, without an error.
            case JsonKind.Text:
                shader.Declare(name, value.Text == "black" ? Texture.Black : Texture.White);
                break;
            // An array of another length, like a number that TryNumber refuses, falls through to
            // the exception below.
            case JsonKind.Array when value.Items.Count == 4:
                shader.Declare(name, new Vector4(Part(value, 0), Part(value, 1), Part(value, 2), Part(value, 3)));
                break;
            case JsonKind.Int or JsonKind.Double when JsonValue.TryNumber(value, out float number):
                shader.Declare(name, number);
                break;
            default:
                throw new FormatException($"property {name} is neither a number nor four nor the name of a picture");
        }
    }

    /// <summary>
    /// The message counts from one, so a bad Items[0] is reported as part 1.
    /// </summary>
    static float Part(JsonValue list, int i) =>
        JsonValue.TryNumber(list.Items[i], out float number)
            ? number
            : throw new FormatException($"part {i + 1} of a property is no number");
}
