using System.Text;

namespace Vorn;

/// <summary>
/// A text that the player must not lose. It is written twice, to the file and to "file.copy", and only its owner may
/// read it. A damaged one is never written over: it is moved to "file.N.bad".
/// </summary>
public sealed class KeptFile(string path)
{
    readonly string copy = path + ".copy";

    public KeptState State { get; private set; }

    /// <summary>What the file says, else its copy; null without either.</summary>
    /// <param name="parse">Throws a <see cref="FormatException"/> for a damaged text.</param>
    /// <exception cref="IOException">A file is there but cannot be opened; nothing may be written over it.</exception>
    public T? Read<T>(Func<string, T> parse)
        where T : class
    {
        bool wasWritten = File.Exists(path) || File.Exists(copy);
        if (ReadOne(path, parse) is { } whole)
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
    }

    /// <exception cref="IOException">The disk does not take it; what was kept before is still there.</exception>
    public void Write(string text)
    {
        byte[] bytes = Encoding.UTF8.GetBytes(text);
        AsIO(() => Files.Write(path, bytes, isPrivate: true));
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

        string text = "";
        AsIO(() => text = File.ReadAllText(file));
        try
        {
            return parse(text);
        }
        catch (FormatException e)
        {
            string aside = Enumerable.Range(1, int.MaxValue).Select(n => $"{file}.{n}.bad").First(IsFree);
            AsIO(() => File.Move(file, aside));
            Report.Error($"{file} is damaged and now {aside}: {e.Message}");
            return null;
        }

        static bool IsFree(string name) => !Path.Exists(name);
    }

    /// <summary>A missing right is one more way for a disk to fail, so callers catch one kind only.</summary>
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
