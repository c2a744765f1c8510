namespace Vorn;

/// <summary>The folders for saved data and for content, and safe access to files.</summary>
public static class Files
{
    const UnixFileMode OwnerOnly = UnixFileMode.UserRead | UnixFileMode.UserWrite;

    static string scratch = "";

    /// <summary>
    /// The folder for saved data, which is kept between runs. If none was chosen and the program has no window, this is
    /// a temporary folder, which is deleted when the program ends.
    /// </summary>
    public static string Data
    {
        get
        {
            var engine = Engine.Current;
            if (engine is { Options.Data.Length: > 0 })
                return engine.Options.Data;
            if (engine == null || engine.Platform is NullPlatform)
                return Scratch();

            // DoNotVerify gives the path even if the folder does not exist yet. If it cannot be made later, the program
            // still runs.
            string home = Environment.GetFolderPath(
                Environment.SpecialFolder.LocalApplicationData,
                Environment.SpecialFolderOption.DoNotVerify
            );
            return Path.Combine(home, engine.Options.AppName);
        }
    }

    /// <summary>The folder with the content that came with the program.</summary>
    public static string Content =>
        Engine.Current is { Options.Content.Length: > 0 } engine
            ? engine.Options.Content
            : Path.Combine(AppContext.BaseDirectory, "content");

    /// <summary>
    /// The full path of a file in the folder. Null for unsafe names, such as one that leads out of it.
    /// </summary>
    public static string? Inside(string root, string name)
    {
        if (name.Length == 0 || name.AsSpan().ContainsAny(":\0"))
            return null;

        name = name.Replace('\\', '/');
        if (name[0] == '/')
            return null;

        string home = Path.GetFullPath(root);
        string full = Path.GetFullPath(name, home);
        return full.StartsWith(
            Path.EndsInDirectorySeparator(home) ? home : home + Path.DirectorySeparatorChar,
            StringComparison.Ordinal
        )
            ? full
            : null;
    }

    /// <summary>
    /// Writes a new file and then puts it in place of the old one, so that nobody ever finds half a file.
    /// </summary>
    /// <remarks>A private file can be read by its owner only, where the system and the disk have file modes.</remarks>
    public static void Write(string path, byte[] bytes, bool isPrivate = false)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        string beside = path + ".new";
        try
        {
            HeldFiles.Outwait($"write {path}", WriteOnce);
        }
        catch
        {
            try
            {
                File.Delete(beside);
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                // The first failure is the one to report.
            }
            throw;
        }

        void WriteOnce()
        {
            using (FileStream file = Create(beside, isPrivate))
            {
                file.Write(bytes);
                file.Flush(flushToDisk: true);
            }
            File.Move(beside, path, overwrite: true);
        }
    }

    /// <remarks>A private file gets its mode as it is made, since some network disks refuse to change one.</remarks>
    static FileStream Create(string path, bool isPrivate)
    {
        var options = new FileStreamOptions
        {
            Mode = FileMode.Create,
            Access = FileAccess.Write,
            Share = FileShare.None,
        };
        if (!isPrivate || OperatingSystem.IsWindows())
            return new FileStream(path, options);

        options.UnixCreateMode = OwnerOnly;
        var file = new FileStream(path, options);
        try
        {
            // A file that a killed program has left behind keeps its old mode.
            if (File.GetUnixFileMode(file.SafeFileHandle) != OwnerOnly)
                File.SetUnixFileMode(file.SafeFileHandle, OwnerOnly);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // A disk with one mode for all files, such as a USB stick.
        }
        return file;
    }

    static string Scratch()
    {
        if (scratch != "")
            return scratch;

        scratch = Directory.CreateTempSubdirectory("vorn-").FullName;
        AppDomain.CurrentDomain.ProcessExit += (_, _) =>
        {
            try
            {
                Directory.Delete(scratch, true);
            }
            catch (IOException) { }
        };
        return scratch;
    }
}
