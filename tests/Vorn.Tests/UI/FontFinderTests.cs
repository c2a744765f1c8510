/*
 * Checks how FontFinder orders installed fonts, with tiny font files built by hand instead of real
 * ones. Each test describes a few faces; Check writes them to a temporary folder, lets
 * FontFinder.List read it, and takes for each letter the first listed font that may have it. xUnit
 * makes a new instance for each test, so the folder holds only that test's faces until Dispose
 * deletes it.
 */
using System.Buffers.Binary;
using System.Text;

namespace Vorn.Tests;

/// <summary>Which of several installed fonts draws Chinese, and which one Latin.</summary>
public sealed class FontFinderTests : IDisposable
{
    const int Japanese = 0x411;
    const int Korean = 0x412;
    const int Simplified = 0x804;
    const int Traditional = 0x404;

    /// <summary>
    /// Bits of the code page field in the OS/2 table: 17 is Japanese, 18 simplified Chinese, 19
    /// Korean, 20 traditional Chinese. AllPages sets these four and so favours no country.
    /// </summary>
    const int SimplifiedPage = 1 << 18;
    const int TraditionalPage = 1 << 20;
    const int AllPages = 0b1111 << 17;

    readonly string folder = Directory.CreateTempSubdirectory("fonts-").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    sealed record Face(
        string Name,
        int Weight = 400,
        int Language = 0x409,
        int Pages = AllPages,
        string Letters = "A中这",
        bool IsSans = true
    );

    [Fact]
    public void Simplified_forms_come_before_those_of_the_same_family_for_other_countries() =>
        Check(
            "c c",
            new("a", Language: Japanese),
            new("b", Language: Korean),
            new("c", Language: Simplified),
            new("d", Language: Traditional),
            new("e", Language: Simplified, Pages: TraditionalPage)
        );

    /// <summary>
    /// c comes first although it is lighter and not sans, since only it has 这.
    /// </summary>
    [Fact]
    public void Fonts_of_other_countries_lack_letters_and_come_last() =>
        Check(
            "c c",
            new("a", Language: Korean, Letters: "A中", Pages: 1 << 19),
            new("b", Language: Japanese, Letters: "A中", Pages: 1 << 17),
            new("c", 300, Simplified, SimplifiedPage, IsSans: false)
        );

    [Fact]
    public void The_weight_nearest_to_normal_wins() =>
        Check(
            "d d",
            new("a", 900, Simplified),
            new("b", 350, Simplified),
            new("c", 300, Simplified),
            new("d", 400, Simplified),
            new("e", 500, Simplified)
        );

    /// <summary>
    /// Only b has 这 but it lacks A, so A falls to the best of the other four: e, with normal weight
    /// and plain letters, though its name is last.
    /// </summary>
    [Fact]
    public void Two_fonts_share_a_line_where_none_has_both() =>
        Check(
            "e b",
            new("a", 800, Pages: 0, Letters: "A"),
            new("b", Letters: "中这"),
            new("c", 100, Pages: 0, Letters: "A"),
            new("d", Pages: 0, Letters: "A", IsSans: false),
            new("e", Pages: 0, Letters: "A")
        );

    [Fact]
    public void Plain_letters_come_before_brushed_ones() =>
        Check(
            "b b",
            new("a", Language: Simplified, Pages: SimplifiedPage, IsSans: false),
            new("b", Language: Simplified, Pages: SimplifiedPage)
        );

    /// <param name="expected">The font that draws A, and the one that draws 这.</param>
    void Check(string expected, params Face[] installed)
    {
        foreach (var face in installed)
            File.WriteAllBytes(Path.Combine(folder, face.Name + ".ttf"), Write(face));
        var fonts = FontFinder.List([folder]);
        // Without this, a file that could not be read would look like a font that merely ranked
        // low.
        Assert.Equal(installed.Length, fonts.Count);
        string First(char letter) => Path.GetFileNameWithoutExtension(fonts.First(f => f.MayHave(new(letter))).Path);
        Assert.Equal(expected, $"{First('A')} {First('这')}");
    }

    /// <summary>A font file without a shape: only what tells fonts apart.</summary>
    static byte[] Write(Face face)
    {
        byte[] style = new byte[96];
        BinaryPrimitives.WriteInt16BigEndian(style.AsSpan(4), (short)face.Weight);
        style[32] = 2;
        style[33] = (byte)(face.IsSans ? 11 : 1);
        BinaryPrimitives.WriteInt32BigEndian(style.AsSpan(78), face.Pages);

        byte[] names = [.. Shorts(0, 2, 30), .. Shorts(3, 1, 0x409, 1, 0, 0), .. Shorts(3, 1, face.Language, 1, 0, 0)];
        // One group of 12 bytes per letter: first code, last code, glyph 1. Format 12 wants groups
        // in rising order, so Letters must be sorted by code.
        byte[] letters = [.. face.Letters.SelectMany(c => Shorts(0, c, 0, c, 0, 1))];
        byte[] map =
        [
            .. Shorts(0, 1, 3, 10, 0, 12),
            .. Shorts(12, 0, 0, 16 + letters.Length, 0, 0, 0, face.Letters.Length),
            .. letters,
        ];
        (string Tag, byte[] Bytes)[] tables =
        [
            ("OS/2", style),
            ("cmap", map),
            ("glyf", []),
            ("head", new byte[54]),
            ("name", names),
        ];

        var file = new List<byte>(Shorts(1, 0, tables.Length, 0, 0, 0));
        // Data starts behind 12 bytes of header and five records of 16, at 92; the 96 bytes of
        // OS/2 then put cmap at 188.
        int at = file.Count + tables.Length * 16;
        foreach (var (tag, bytes) in tables)
        {
            file.AddRange([.. Encoding.ASCII.GetBytes(tag), .. Shorts(0, 0, 0, at, 0, bytes.Length)]);
            at += bytes.Length;
        }
        return [.. file, .. tables.SelectMany(t => t.Bytes)];
    }

    /// <summary>
    /// Big-endian, the low 16 bits of each value. Offsets and lengths are written as pairs with a
    /// high half of 0, so they must stay below 65536.
    /// </summary>
    static byte[] Shorts(params int[] values) => [.. values.SelectMany(v => new[] { (byte)(v >> 8), (byte)v })];
}
