using System.Text;

namespace Vorn;

/// <summary>
/// A text that the player must not lose. It is written twice, to the file and to "file.copy", and only its owner may
/// read it. A damaged one is never written over: it is moved to "file.N.bad".
/// </summary>
public sealed class KeptFile(string path)
{
    /// <summary>
    /// How many files of others are set aside in one run at most. More come only from a program that writes the same
    /// file all the time.
    /// </summary>
    const int MostStrangers = 9;

    readonly string copy = path + ".copy";

    /// <summary>What the file said when it was last read or written here; null when there was none.</summary>
    string? known;
    int strangers;

    public KeptState State { get; private set; }

    /// <summary>What the file says, else its copy; null without either.</summary>
    /// <param name="parse">Throws a <see cref="FormatException"/> for a damaged text.</param>
    /// <exception cref="IOException">A file is there but cannot be opened; nothing may be written over it.</exception>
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
    /// For a file that only this program is to write: if another has taken its place, such as a backup that the player
    /// put back, that one is moved to "file.N.bad", too. Call this before <see cref="Write"/>, which would overwrite
    /// it.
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
            return false; // what was written here may be read here, too
        }
    }

    /// <exception cref="IOException">The disk does not take it; what was kept before is still there.</exception>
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
    /// A missing right becomes an <see cref="IOException"/>, too, so that callers catch only one kind.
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
