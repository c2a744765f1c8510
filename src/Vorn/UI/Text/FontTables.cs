using System.Buffers.Binary;
using System.Text;

namespace Vorn;

/// <summary>
/// The list of tables in a font file. The glyph reader trusts every offset in them, so a damaged file must not get that
/// far.
/// </summary>
static class FontTables
{
    const int HeaderSize = 12;
    const int RecordSize = 16;

    /// <summary>Throws when a table is cut off or does not add up to its checksum.</summary>
    public static void Check(ReadOnlySpan<byte> file, int face)
    {
        int count =
            face <= file.Length - HeaderSize ? BinaryPrimitives.ReadUInt16BigEndian(file[(face + 4)..]) : int.MaxValue;
        if (face + HeaderSize + (long)count * RecordSize > file.Length)
            throw new InvalidDataException("its list of tables is cut off");

        for (int i = 0; i < count; i++)
        {
            var record = file.Slice(face + HeaderSize + i * RecordSize, RecordSize);
            uint sum = Number(record[4..]);
            uint start = Number(record[8..]);
            uint length = Number(record[12..]);
            string name = Encoding.ASCII.GetString(record[..4]);
            if ((ulong)start + length > (ulong)file.Length)
                throw new InvalidDataException($"its table {name} is cut off");
            // The sum of "head" was taken before the file's own sum was written into it.
            if (name != "head" && Sum(file.Slice((int)start, (int)length)) != sum)
                throw new InvalidDataException($"its table {name} is damaged");
        }
    }

    static uint Sum(ReadOnlySpan<byte> table)
    {
        uint sum = 0;
        for (; table.Length >= 4; table = table[4..])
            sum += Number(table);
        for (int i = 0; i < table.Length; i++)
            sum += (uint)table[i] << (24 - 8 * i);
        return sum;
    }

    static uint Number(ReadOnlySpan<byte> at) => BinaryPrimitives.ReadUInt32BigEndian(at);
}
