/*
 * Lists the faces of a font file cheaply and loads one in full only when it is asked for. The
 * static Read walks the file's table directory and adds an entry for each face that has outlines,
 * a character map and a head table. The entry keeps path, index, rank and character ranges, but no
 * open file. MayHave then answers from those ranges, while Face reads the whole file again through
 * FontFace.
 */
using System.Buffers.Binary;
using System.Text;

namespace Vorn;

/// <summary>
/// A face in one of the system's font files. At first, only its rank and its list of characters are read: a machine may
/// have hundreds of fonts, and most of them are never drawn with.
/// </summary>
sealed class FontFile
{
    const uint Collection = 0x74746366;
    const uint CharacterMap = 0x636D6170;
    const uint Head = 0x68656164;
    const uint Outlines = 0x676C7966;
    const uint PostScriptOutlines = 0x43464620;
    const uint Style = 0x4F532F32;
    const uint Names = 0x6E616D65;

    /// <summary>
    /// Both ends are inclusive. The ranges stay in the order of the file's table, and MayHave's
    /// binary search relies on that order being ascending.
    /// </summary>
    readonly List<(int First, int Last)> ranges = [];
    FontFace? face;
    bool isOpened;

    internal string Path { get; }
    internal int Index { get; }

    internal FontRank Rank { get; private set; }

    FontFile(string path, int index)
    {
        Path = path;
        Index = index;
    }

    internal FontFace? Face
    {
        get
        {
            if (isOpened)
                return face;

            // Set before the attempt, so a file that fails is not read again: later calls return
            // null at once.
            isOpened = true;
            try
            {
                face = FontFace.Open(File.ReadAllBytes(Path), Index, Path);
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                Report.Warning($"font {Path}: {e.Message}");
            }
            return face;
        }
    }

    /// <summary>
    /// True means only that a listed range covers the character; the opened face may still give
    /// glyph 0 for it.
    /// </summary>
    internal bool MayHave(Rune rune)
    {
        int low = 0;
        int high = ranges.Count - 1;
        while (low <= high)
        {
            int middle = (low + high) / 2;
            if (rune.Value < ranges[middle].First)
                high = middle - 1;
            else if (rune.Value > ranges[middle].Last)
                low = middle + 1;
            else
                return true;
        }
        return false;
    }

    /// <summary>Adds the faces of a file. If it cannot be read, it is skipped without a message.</summary>
    internal static void Read(string path, List<FontFile> into)
    {
        try
        {
            using var file = File.OpenRead(path);
            if (BinaryPrimitives.ReadUInt32BigEndian(Take(file, 0, 4)) != Collection)
            {
                Read(file, path, 0, 0, into);
                return;
            }
            // At most 64 faces are read, and a negative count adds none.
            int faces = Math.Min(BinaryPrimitives.ReadInt32BigEndian(Take(file, 8, 4)), 64);
            byte[] starts = Take(file, 12, faces * 4);
            for (int i = 0; i < faces; i++)
                Read(file, path, i, BinaryPrimitives.ReadUInt32BigEndian(starts.AsSpan(i * 4)), into);
        }
        catch (Exception e)
            when (e is IOException or UnauthorizedAccessException or ArgumentException or OverflowException) { }
    }

    static void Read(FileStream file, string path, int index, long start, List<FontFile> into)
    {
        int count = BinaryPrimitives.ReadUInt16BigEndian(Take(file, start + 4, 2));
        // The directory starts with 12 bytes, then has 16 for each table: 10 tables take 160.
        byte[] list = Take(file, start + 12, count * 16);
        var tables = new Dictionary<uint, (long At, int Length)>(count);
        for (int i = 0; i < count; i++)
        {
            var entry = list.AsSpan(i * 16, 16);
            // Counted from the start of the file, also in a collection, so the face's start is not
            // added.
            uint at = BinaryPrimitives.ReadUInt32BigEndian(entry[8..]);
            int length = (int)BinaryPrimitives.ReadUInt32BigEndian(entry[12..]);
            tables[BinaryPrimitives.ReadUInt32BigEndian(entry)] = (at, length);
        }
        // A missing table gives an empty array, so the ranking must cope without style or names.
        byte[] Table(uint tag) => tables.TryGetValue(tag, out var table) ? Take(file, table.At, table.Length) : [];

        bool hasOutlines = tables.ContainsKey(Outlines) || tables.ContainsKey(PostScriptOutlines);
        if (!hasOutlines || !tables.ContainsKey(CharacterMap) || !tables.ContainsKey(Head))
            return; // bitmaps only, colour pictures, or variable outlines of a kind that cannot be drawn

        var found = new FontFile(path, index);
        found.ReadRanges(Table(CharacterMap));
        // Needs the ranges, so ReadRanges has to run first.
        bool hasBoth = found.MayHave(new('A')) && found.MayHave(new(Font.SimplifiedLetter));
        found.Rank = FontRank.Of(hasBoth, Table(Head), Table(Style), Table(Names));
        into.Add(found);
    }

    static byte[] Take(FileStream file, long at, int length)
    {
        // Checked before the array is allocated, so a false length cannot claim huge memory. The
        // exception is an IOException, which ends the reading of this file; faces already added
        // stay.
        if (length < 0 || at + length > file.Length)
            throw new EndOfStreamException();

        byte[] bytes = new byte[length];
        file.Position = at;
        file.ReadExactly(bytes);
        return bytes;
    }

    /// <summary>
    /// Reads which characters the face has from its best Unicode table. One of format 12 may list all characters, one
    /// of format 4 only those up to 16 bits.
    /// </summary>
    void ReadRanges(byte[] map)
    {
        ReadOnlySpan<byte> all = map;
        int best = 0;
        int bestFormat = 0;
        for (int i = 0, n = Short(all, 2); i < n; i++)
        {
            int platform = Short(all, 4 + i * 8);
            int at = BinaryPrimitives.ReadInt32BigEndian(all[(8 + i * 8)..]);
            int format = Short(all, at);
            // Format 12 beats 4; among equals the first wins.
            if (platform is 0 or 3 && format is 4 or 12 && format > bestFormat)
            {
                best = at;
                bestFormat = format;
            }
        }
        if (bestFormat == 12)
        {
            var groups = all[(best + 16)..];
            // A group has 12 bytes: first character, last character and a glyph number, which is
            // not needed here.
            for (int i = 0, n = BinaryPrimitives.ReadInt32BigEndian(all[(best + 12)..]); i < n; i++)
                ranges.Add(
                    (
                        BinaryPrimitives.ReadInt32BigEndian(groups[(i * 12)..]),
                        BinaryPrimitives.ReadInt32BigEndian(groups[(i * 12 + 4)..])
                    )
                );
        }
        else if (bestFormat == 4)
        {
            // Twice the number of segments, so also the byte length of each array. With 3 segments
            // it is 6: the ends lie at 14, 16 and 18 from the table's start, the starts at 22, 24
            // and 26, after two spare bytes.
            int twice = Short(all, best + 6);
            for (int i = 0; i < twice; i += 2)
                ranges.Add((Short(all, best + 16 + twice + i), Short(all, best + 14 + i)));
        }
    }

    /// <summary>
    /// An offset beyond the table throws an ArgumentException, on which Read gives up the file.
    /// </summary>
    static int Short(ReadOnlySpan<byte> from, int at) => BinaryPrimitives.ReadUInt16BigEndian(from[at..]);
}
