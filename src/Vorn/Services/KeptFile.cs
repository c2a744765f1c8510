using System.Text;

namespace Vorn;

/// <summary>
/// A text file that the player must not lose. Whatever is written also goes to a copy, with ".copy" after its name.
/// Both are private, as in <see cref="Files.Write"/>. A damaged file is not overwritten: <see cref="Read"/> renames it,
/// with ".1.bad" or the next free number after its name.
/// </summary>
public sealed class KeptFile(string path)
{
    /// <summary>
    /// How many files <see cref="SetStrangerAside"/> renames at most. If there are more, another program probably
    /// writes the same file all the time.
    /// </summary>
    const int MostStrangers = 9;

    readonly string copy = path + ".copy";

    /// <summary>
    /// The file's text when it was last read or written here. Null if there was none, or a damaged one.
    /// </summary>
    string? known;
    int strangers;

    public KeptState State { get; private set; }

    /// <summary>Reads the file, or its copy if the file is missing or damaged. Null if neither can be used.</summary>
    /// <param name="parse">Throws a <see cref="FormatException"/> for a damaged text.</param>
    /// <exception cref="IOException">
    /// A file is there but cannot be opened, or is damaged and cannot be renamed. Do not overwrite it.
    /// </exception>
    public T? Read<T>(Func<string, T> parse)
        where T : class
    {
        bool wasWritten = File.Exists(path) || File.Exists(copy);
        known = null;
        if (ReadOne(path, Remember) is { } whole)
        {
            State = KeptState.Whole;
            return whole;
        }

        T? restored = ReadOne(copy, parse);
        if (restored != null)
            State = KeptState.Restored;
        else
            State = wasWritten ? KeptState.Lost : KeptState.Whole;
        return restored;

        T Remember(string text)
        {
            T whole = parse(text);
            known = text;
            return whole;
        }
    }

    /// <summary>
    /// Checks that the file is still the one that was last read or written here. If not, somebody has replaced it, such
    /// as the player with a backup, and it is renamed like a damaged one. Call this before <see cref="Write"/>, which
    /// would overwrite it. Only for files that no other program is to write.
    /// </summary>
    /// <exception cref="IOException">The file cannot be read for now, or cannot be moved.</exception>
    public void SetStrangerAside()
    {
        if (strangers == MostStrangers || !File.Exists(path) || IsOurs())
            return;

        Report.Warning(
            $"{path} was replaced while it was in use. What was put there is now {SetAside(path)}; "
                + "put it back when the program has ended"
        );
        strangers++;
    }

    bool IsOurs()
    {
        try
        {
            return TextOf(path) == known;
        }
        catch (IOException e) when (e.InnerException is UnauthorizedAccessException)
        {
            return false; // the file written here is readable, so this is another one
        }
    }

    /// <exception cref="IOException">The text could not be written. The file is still as it was.</exception>
    public void Write(string text)
    {
        byte[] bytes = Encoding.UTF8.GetBytes(text);
        AsIO(() => Files.Write(path, bytes, isPrivate: true));
        known = text;
        try
        {
            AsIO(() => Files.Write(copy, bytes, isPrivate: true));
        }
        catch (IOException e)
        {
            Report.Warning($"{copy} stays as it was: {e.Message}");
        }
    }

    static T? ReadOne<T>(string file, Func<string, T> parse)
        where T : class
    {
        if (!Path.Exists(file))
            return null;

        string text = TextOf(file);
        try
        {
            return parse(text);
        }
        catch (FormatException e)
        {
            Report.Error($"{file} is damaged, and was kept as {SetAside(file)}: {e.Message}");
            return null;
        }
    }

    static string TextOf(string file)
    {
        string text = "";
        AsIO(() => HeldFiles.Outwait($"read {file}", () => text = File.ReadAllText(file)));
        return text;
    }

    static string SetAside(string file)
    {
        string aside = Enumerable.Range(1, int.MaxValue).Select(n => $"{file}.{n}.bad").First(IsFree);
        AsIO(() => File.Move(file, aside));
        return aside;

        static bool IsFree(string name) => !Path.Exists(name);
    }

    /// <summary>
    /// Turns an <see cref="UnauthorizedAccessException"/> into an <see cref="IOException"/>, so that callers need to
    /// catch only one kind.
    /// </summary>
    static void AsIO(Action access)
    {
        try
        {
            access();
        }
        catch (UnauthorizedAccessException e)
        {
            throw new IOException(e.Message, e);
        }
    }
}
