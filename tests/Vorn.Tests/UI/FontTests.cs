/*
 * Gives FontFace.Open hand-made bytes with a broken list of tables, and expects null and exactly
 * one line in the log.
 */
using System.Buffers.Binary;

namespace Vorn.Tests;

public class FontTests : World
{
    /// <summary>
    /// A damaged table would send the glyph reader outside of the file, which ends the whole program.
    /// </summary>
    [Theory]
    [InlineData(8, 1, "font clay: its table glyf is damaged")]
    [InlineData(900, 0, "font clay: its table glyf is cut off")]
    [InlineData(-1, 0, "font clay: its table glyf is cut off")]
    public void A_damaged_font_logs_one_line(int length, uint sum, string line)
    {
        // One table, its record at 12. Bytes 32 to 39 are zero and add up to 0, not 1; 32 + 900
        // runs past 64; -1 is a huge length when unsigned, and 32 more would wrap it to 31 in 32
        // bits.
        byte[] file = new byte[64];
        BinaryPrimitives.WriteUInt32BigEndian(file, 0x00010000);
        file[5] = 1;
        "glyf"u8.CopyTo(file.AsSpan(12));
        BinaryPrimitives.WriteUInt32BigEndian(file.AsSpan(16), sum);
        BinaryPrimitives.WriteUInt32BigEndian(file.AsSpan(20), 32);
        BinaryPrimitives.WriteInt32BigEndian(file.AsSpan(24), length);
        Assert.Null(FontFace.Open(file, 0, "clay"));
        Assert.Equal(line, Assert.Single(Log));
    }

    [Fact]
    public void A_font_that_ends_in_its_list_of_tables_is_refused()
    {
        // Nine records need 12 + 9 * 16 = 156 bytes, and there are 26.
        Assert.Null(FontFace.Open([0, 1, 0, 0, 0, 9, .. new byte[20]], 0, "cut"));
        Assert.Equal("font cut: its list of tables is cut off", Assert.Single(Log));
    }
}
