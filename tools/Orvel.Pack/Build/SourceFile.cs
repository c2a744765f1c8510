namespace Orvel.Packing;

/// <summary>Reads the files of the sources.</summary>
static class SourceFile
{
    /// <summary>
    /// Reads a file, even while a spreadsheet program has it open for writing. Windows allows that only with
    /// <see cref="FileShare.ReadWrite"/>.
    /// </summary>
    /// <exception cref="BrokenSource">It is out of reach.</exception>
    public static byte[] Bytes(string file)
    {
        try
        {
            using var stream = new FileStream(
                file,
                FileMode.Open,
                FileAccess.Read,
                FileShare.ReadWrite | FileShare.Delete
            );
            var bytes = new MemoryStream();
            stream.CopyTo(bytes);
            return bytes.ToArray();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            throw new BrokenSource(file, e);
        }
    }

    /// <inheritdoc cref="Bytes"/>
    public static string Text(string file) => new StreamReader(new MemoryStream(Bytes(file))).ReadToEnd();
}
