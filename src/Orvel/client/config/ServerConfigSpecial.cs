/*
 * Converts item groups between their protobuf message and a flat binary stream, and reads scene
 * events and scene NPCs from text assets. The stream is a row count, then for each row three ints,
 * a length-prefixed UTF-8 text and thirteen more ints, with no field tags. The serializer and the
 * deserializer therefore have to handle the same fields in the same order, and a change to one
 * needs the same change in the other. The two text parsers do not use the stream code and take
 * their cells by position.
 */
using System.Buffers.Binary;
using System.Text;

namespace Orvel;

/// <summary>
/// Tables with a form of their own: item groups as a compact stream, scene events and scene NPCs from text.
/// </summary>
public static class ServerConfigSpecial
{
    /// <summary>Lines of the text "SceneEvent" with fewer cells are skipped.</summary>
    public const int FewestEventCells = 8;

    // Shared by all readers and writers, so only one may run at a time.
    static readonly byte[] buf4 = new byte[4];
    /// <summary>
    /// The size caps the text that can be read, counted in UTF-8 bytes: 1024 are accepted, 1025 are
    /// refused.
    /// </summary>
    static readonly byte[] bufk = new byte[1024];

    public static byte[] ConvertItemGroup(byte[] table) =>
        SerializeItemGroup(Config.ItemGroup.Parser.ParseFrom(table)).ToArray();

    /// <summary>Writes all rows, but only the fields that <see cref="DeserializeItemGroup"/> reads.</summary>
    public static MemoryStream SerializeItemGroup(Config.ItemGroup table)
    {
        var stream = new MemoryStream();
        _MSWriteInt(stream, table.Item.Count);
        foreach (var row in table.Item)
        {
            _MSWriteInt(stream, row.Evt);
            _MSWriteInt(stream, row.ArgA);
            _MSWriteInt(stream, row.ArgB);
            _MSWriteString(stream, row.Brief);
            // With the four fields above, a row takes 68 bytes plus its text: sixteen ints of four
            // bytes and the length prefix. A table of one row with the text "ab" is 4 + 68 + 2 =
            // 74 bytes.
            ReadOnlySpan<int> numbers =
            [
                row.Cate,
                row.Cls,
                row.Weight,
                row.ItemIdx,
                row.ItemNumMin,
                row.ItemNumMax,
                row.AttrIdxA,
                row.AttrValA,
                row.AttrIdxB,
                row.AttrValB,
                row.HitVariable,
                row.HitThreshold,
                row.HitRateInc,
            ];
            foreach (int number in numbers)
                _MSWriteInt(stream, number);
        }
        // The position is at the end, so a caller that reads from the stream must rewind it;
        // ToArray gives the whole content regardless.
        return stream;
    }

    public static Config.ItemGroup DeserializeItemGroup(byte[] bytes)
    {
        var stream = new MemoryStream(bytes);
        int Int() => _MSReadInt(stream);
        var table = new Config.ItemGroup();
        // A count of zero or less gives an empty table, and bytes after the last row are ignored.
        // A stream that ends early makes ReadExactly throw EndOfStreamException, so no partial
        // table is returned.
        for (int left = Int(); left > 0; left--)
        {
            // Keep these lines in the order of the stream: each reads the next value.
            table.Item.Add(
                new ItemGroupRow
                {
                    Evt = Int(),
                    ArgA = Int(),
                    ArgB = Int(),
                    Brief = _MSReadString(stream),
                    Cate = Int(),
                    Cls = Int(),
                    Weight = Int(),
                    ItemIdx = Int(),
                    ItemNumMin = Int(),
                    ItemNumMax = Int(),
                    AttrIdxA = Int(),
                    AttrValA = Int(),
                    AttrIdxB = Int(),
                    AttrValB = Int(),
                    HitVariable = Int(),
                    HitThreshold = Int(),
                    HitRateInc = Int(),
                }
            );
        }
        return table;
    }

    public static void _MSWriteInt(Stream stream, int v)
    {
        // Low byte first on every platform: 258 is written as 02 01 00 00.
        BinaryPrimitives.WriteInt32LittleEndian(buf4, v);
        stream.Write(buf4);
    }

    public static int _MSReadInt(Stream stream)
    {
        stream.ReadExactly(buf4);
        return BinaryPrimitives.ReadInt32LittleEndian(buf4);
    }

    public static void _MSWriteFloat(Stream stream, float v) => _MSWriteInt(stream, BitConverter.SingleToInt32Bits(v));

    public static float _MSReadFloat(Stream stream) => BitConverter.Int32BitsToSingle(_MSReadInt(stream));

    public static void _MSWriteString(Stream stream, string text)
    {
        byte[] bytes = Encoding.UTF8.GetBytes(text);
        // The prefix counts bytes, not characters: "é" as a single code point has length 2.
        _MSWriteInt(stream, bytes.Length);
        stream.Write(bytes);
    }

    public static string _MSReadString(Stream stream)
    {
        int length = _MSReadInt(stream);
        // Checked before reading, because bufk has to hold the whole text at once; zero passes and
        // gives an empty string.
        if (length < 0 || length > bufk.Length)
            throw new FormatException($"a text of {length} bytes in an item-group stream");

        stream.ReadExactly(bufk, 0, length);
        return Encoding.UTF8.GetString(bufk, 0, length);
    }

    /// <summary>
    /// Makes one item for each line of the table, with no check on the number of cells, unlike
    /// ParseSceneEvent.
    /// </summary>
    public static List<SceneNpcConfItem> ParseSceneNPCConf(TextAsset? asset) =>
        LocalTable
            .NewTableFromAsset(asset)
            .lstLines.ConvertAll(line => new SceneNpcConfItem
            {
                serial = line.GetContentInt(0, 0),
                npcidx = line.GetContentInt(1, 0),
                borneff = line.At(2),
                ai = line.At(3),
                attr = line.GetContentInt(4, 0),
                attrref = line.GetContentFloat(5, 0),
                ustate = line.GetContentNumbers(6),
                addtrigger = line.GetContentNumbers(7),
                resistance = line.At(8),
                ext_params = line.At(9),
            });

    /// <summary>Every line with enough cells is an event; there is no header line.</summary>
    public static List<SceneEventConfItem> ParseSceneEvent(TextAsset? asset)
    {
        var events = new List<SceneEventConfItem>();
        var table = new LocalTable { sName = asset?.Name ?? "" };
        // A null asset gives no lines and so an empty list.
        var reader = new StringReader(asset?.Text ?? "");
        for (int number = 1; reader.ReadLine() is { } text; number++)
        {
            var line = new LocalTable.Line(text, table, number);
            if (line.Count < FewestEventCells)
                continue;

            events.Add(
                new()
                {
                    idx = events.Count,
                    scene = line.GetContentInt(1, 0),
                    event_type = Event(2),
                    event_arg = line.GetContentInt(3, 0),
                    delay = line.GetContentInt(4, 0),
                    action_type = Event(5),
                    action_arg = line.GetContentInt(6, 0),
                    script = line.At(7),
                }
            );
            int Event(int cell) => line.GetContentSum(cell, typeof(ClientDef.SceneEvent));
        }
        return events;
    }
}
