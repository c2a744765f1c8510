using System.Text.Unicode;

namespace Orvel.Packing;

/// <summary>
/// Reports texts that are not UTF-8, such as a spreadsheet's "Unicode text". The other checks may read them all the
/// same, but the game finds nothing in them, or wrong letters.
/// </summary>
sealed class Encodings(Sources sources, Problems problems)
{
    public void Run()
    {
        foreach (string file in sources.Files("", "*").Where(IsRead))
            if (FirstOther(sources.Bytes(file)) is > 0 and var line)
                problems.Add($"{file}:{line}", "the file is not UTF-8");
    }

    /// <summary>Outside of "text" a ".txt" is a note, such as the licence of a sound.</summary>
    static bool IsRead(string file) =>
        file.StartsWith("text/") || Path.GetExtension(file) is ".tsv" or ".lua" or ".xml" or ".json";

    /// <summary>The first line that is not UTF-8, counted from 1; 0 for none.</summary>
    static int FirstOther(ReadOnlySpan<byte> text)
    {
        int line = 0;
        foreach (Range part in text.Split((byte)'\n'))
        {
            line++;
            if (!Utf8.IsValid(text[part]))
                return line;
        }
        return 0;
    }
}
