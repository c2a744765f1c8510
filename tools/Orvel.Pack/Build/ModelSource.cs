using System.Text.Json.Nodes;
using SharpGLTF.Memory;
using SharpGLTF.Schema2;
using SharpGLTF.Validation;

namespace Orvel.Packing;

/// <summary>
/// Reads GLB files. If one names pictures beside it, they are put into it, since the game looks for them nowhere else.
/// </summary>
/// <param name="root">The folder of all sources. Pictures outside of it are not read.</param>
sealed class ModelSource(string root)
{
    /// <summary>The file, and the pictures beside it that go into it.</summary>
    public string[] FilesOf(string file)
    {
        try
        {
            var pictures = PicturesOf(SourceFile.Bytes(file)).Select(uri => PathOf(uri, file)).OfType<string>();
            return [file, .. pictures.Where(File.Exists)];
        }
        catch (BrokenSource)
        {
            return [file]; // reading it reports the fault
        }
    }

    /// <exception cref="BrokenSource">
    /// This file is out of reach, or one of its pictures is missing, out of reach or of another kind.
    /// </exception>
    public byte[] Read(string file)
    {
        byte[] bytes = SourceFile.Bytes(file);
        var pictures = PicturesOf(bytes).Distinct().ToDictionary(uri => uri, uri => Picture(uri, file));
        if (pictures.Count == 0)
            return bytes;

        try
        {
            var context = ReadContext.CreateFromDictionary(pictures, false);
            context.Validation = ValidationMode.Skip;
            var model = context.ReadBinarySchema2(new MemoryStream(bytes));
            return [.. model.WriteGLB(new WriteSettings { Validation = ValidationMode.Skip })];
        }
        catch (Exception e) when (e is not OutOfMemoryException)
        {
            return bytes; // loading the packed file reports what else is wrong
        }
    }

    ArraySegment<byte> Picture(string uri, string model)
    {
        string path =
            PathOf(uri, model)
            ?? throw new BrokenSource(model, new FormatException($"its picture {uri} lies outside of the content"));
        if (!File.Exists(path))
            throw new BrokenSource(model, new FormatException($"there is no {Places.Of(path, root)}, which it uses"));

        byte[] picture = SourceFile.Bytes(path);
        if (new MemoryImage(picture) is { IsPng: false, IsJpg: false })
            throw new BrokenSource(path, new FormatException("neither a PNG nor a JPG"));
        return picture;
    }

    /// <summary>Where a model's picture should lie; null if that is outside of the sources.</summary>
    string? PathOf(string uri, string model)
    {
        string name = Uri.UnescapeDataString(uri);
        if (name.Contains('\0'))
            return null;

        string path = Path.GetFullPath(name, Path.GetDirectoryName(model)!);
        string place = Places.Of(path, root);
        return place.StartsWith("../") || Path.IsPathRooted(place) ? null : path;
    }

    /// <summary>
    /// The pictures that a GLB names outside of itself. None if the GLB is broken: loading it reports that.
    /// </summary>
    static string[] PicturesOf(byte[] model)
    {
        try
        {
            var file = JsonNode.Parse(ReadContext.ReadJsonBytes(new MemoryStream(model)).Span);
            var pictures = (file?["images"] as JsonArray ?? []).Select(image => image?["uri"]?.GetValue<string>());
            return [.. pictures.OfType<string>().Where(uri => uri != "" && !uri.StartsWith("data:"))];
        }
        catch (Exception e) when (e is not OutOfMemoryException)
        {
            return [];
        }
    }
}
