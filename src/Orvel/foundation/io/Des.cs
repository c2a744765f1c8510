/*
 * Turns whole byte arrays into padded cipher blocks and back. The constructor spreads the key into
 * sixteen pairs of words, stored once in order and once reversed, and afterwards the instance only
 * reads them, so several threads can share it. Encrypt and Decrypt do the padding and chaining,
 * and both go through Crypt, which takes two unrelated blocks through Open, sixteen calls of Round
 * and Close. Round looks up a static table that MakeTables builds from the lists of the standard
 * when the type is initialised.
 */
using System.Buffers.Binary;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using Vorn.Lua;

namespace Orvel;

/// <summary>
/// The cipher of the script and text bundles: DES (FIPS 46-3) in CBC mode with PKCS#7 padding. Written here because many
/// systems no longer offer it; it keeps nothing safe that matters, and nothing new should use it.
/// </summary>
[NotForScripts]
public sealed class Des
{
    const int Block = 8; // bytes
    /// <summary>
    /// 4096 blocks are 32768 bytes; up to that size Decrypt stays on the calling thread.
    /// </summary>
    const int Part = 4096; // blocks deciphered by one thread in one go

    /// <summary>
    /// Picks 56 of the 64 key bits. The numbers 8, 16 and so on up to 64 are absent, so the lowest
    /// bit of each key byte has no effect.
    /// </summary>
    static readonly byte[] keyChoice =
    [
        57,
        49,
        41,
        33,
        25,
        17,
        9,
        1,
        58,
        50,
        42,
        34,
        26,
        18,
        10,
        2,
        59,
        51,
        43,
        35,
        27,
        19,
        11,
        3,
        60,
        52,
        44,
        36,
        63,
        55,
        47,
        39,
        31,
        23,
        15,
        7,
        62,
        54,
        46,
        38,
        30,
        22,
        14,
        6,
        61,
        53,
        45,
        37,
        29,
        21,
        13,
        5,
        28,
        20,
        12,
        4,
    ];
    /// <summary>
    /// Picks 48 of the 56 turned bits. The first 24 numbers are at most 28 and so come from the
    /// left half, the others from the right.
    /// </summary>
    static readonly byte[] roundKeyChoice =
    [
        14,
        17,
        11,
        24,
        1,
        5,
        3,
        28,
        15,
        6,
        21,
        10,
        23,
        19,
        12,
        4,
        26,
        8,
        16,
        7,
        27,
        20,
        13,
        2,
        41,
        52,
        31,
        37,
        47,
        55,
        30,
        40,
        51,
        45,
        33,
        48,
        44,
        49,
        39,
        56,
        34,
        53,
        46,
        42,
        50,
        36,
        29,
        32,
    ];
    static readonly byte[] mix =
    [
        16,
        7,
        20,
        21,
        29,
        12,
        28,
        17,
        1,
        15,
        23,
        26,
        5,
        18,
        31,
        10,
        2,
        8,
        24,
        14,
        32,
        27,
        3,
        9,
        19,
        13,
        30,
        6,
        22,
        11,
        4,
        25,
    ];
    /// <summary>
    /// One string for each group of six bits: four rows of sixteen hexadecimal digits, one after
    /// another.
    /// </summary>
    static readonly string[] substitution =
    [
        "E4D12FB83A6C59070F74E2D1A6CB953841E8D62BFC973A50FC8249175B3EA06D",
        "F18E6B34972DC05A3D47F28EC01A69B50E7BA4D158C6932FD8A13F42B67C05E9",
        "A09E63F51DC7B428D709346A285ECBF1D6498F30B12C5AE71AD069874FE3B52C",
        "7DE3069A1285BC4FD8B56F03472C1AE9A690CB7DF13E52843F06A1D8945BC72E",
        "2C417AB6853FD0E9EB2C47D150FA3986421BAD78F9C5630EB8C71E2D6F09A453",
        "C1AF92680D34E75BAF427C9561DE0B389EF528C3704A1DB6432C95FABE17608D",
        "4B2EF08D3C975A61D0B7491AE35C2F8614BDC37EAF6805926BD814A7950FE23C",
        "D2846FB1A93E50C71FD8A374C56B0E927B419CE206ADF35821E74A8DFC90356B",
    ];

    // Substitution and mixing in one table, turned right by one bit. With both halves of a block turned the same way,
    // the six bits that each table reads always lie side by side.
    static readonly uint[] tables = MakeTables();

    readonly uint[] forward = new uint[32];
    readonly uint[] backward = new uint[32]; // two words a round
    readonly ulong vector;

    public Des(byte[] key, byte[] vector)
    {
        if (key.Length != Block || vector.Length != Block)
            throw new CryptographicException("key and vector need 8 bytes each");

        // Read in the machine's own byte order, just as the data blocks are, so that the two can
        // be combined directly. The key is read as big-endian instead, because Choose counts from
        // the highest bit.
        this.vector = MemoryMarshal.Read<ulong>(vector);

        ulong chosen = Choose(BinaryPrimitives.ReadUInt64BigEndian(key), 64, keyChoice);
        uint left = (uint)(chosen >> 28),
            right = (uint)chosen & 0xFFFFFFF;
        for (int round = 0; round < 16; round++)
        {
            // The turns add up to 28 (four of 1 and twelve of 2), so both halves end where they
            // began.
            int turn = round is 0 or 1 or 8 or 15 ? 1 : 2;
            left = ((left << turn) | (left >> (28 - turn))) & 0xFFFFFFF;
            right = ((right << turn) | (right >> (28 - turn))) & 0xFFFFFFF;
            ulong bits = Choose(((ulong)left << 28) | right, 56, roundKeyChoice);
            for (int six = 0; six < 8; six++)
            {
                uint part = (uint)(bits >> (42 - 6 * six)) & 63;
                // Even groups go to the first word and odd ones to the second, at shifts 26, 18,
                // 10 and 2, where Round looks for them. Group 5, for example, lands in the second
                // word at shift 10.
                forward[round * 2 + (six & 1)] |= part << (26 - 8 * (six / 2));
            }
            // Round 0 goes to words 30 and 31, round 15 to words 0 and 1. The order inside a pair
            // stays, since Round expects it in both directions.
            forward.AsSpan(round * 2, 2).CopyTo(backward.AsSpan(30 - round * 2));
        }
    }

    public byte[] Encrypt(ReadOnlySpan<byte> plain)
    {
        // Between 1 and 8, never 0: 5 bytes get three bytes of value 3, while 8 bytes get a whole
        // block of eights. Decrypt relies on there being at least one such byte.
        int padding = Block - plain.Length % Block;
        var result = new byte[plain.Length + padding];
        plain.CopyTo(result);
        result.AsSpan(plain.Length).Fill((byte)padding);
        ulong last = vector;
        // Each block needs the finished one before it, so nothing can run in parallel here. The
        // second place in Crypt gets a 0 and its result is dropped.
        foreach (ref ulong block in MemoryMarshal.Cast<byte, ulong>(result.AsSpan()))
            block = last = Crypt(block ^ last, 0, forward).Item1;
        return result;
    }

    /// <summary>Throws when the data was not made with this key.</summary>
    public byte[] Decrypt(byte[] cipher)
    {
        if (cipher.Length == 0 || cipher.Length % Block != 0)
            throw new CryptographicException($"{cipher.Length} bytes are no whole blocks");

        var result = new byte[cipher.Length];
        // Rounds up: 4097 blocks make two parts, the second with a single block.
        int blocks = cipher.Length / Block,
            parts = (blocks + Part - 1) / Part;
        // The parts need no lock: they read only the cipher and write separate ranges of the
        // result.
        if (parts == 1)
            DecryptBlocks(cipher, result, 0, blocks);
        else
            Parallel.For(
                0,
                parts,
                part => DecryptBlocks(cipher, result, part * Part, Math.Min(blocks, (part + 1) * Part))
            );

        int padding = result[^1];
        // The range is tested first, so the slice stays inside the result, which has at least 8
        // bytes. A last byte of 3 demands that the last three bytes are all 3.
        if (padding is 0 or > Block || result.AsSpan(result.Length - padding).ContainsAnyExcept((byte)padding))
            throw new CryptographicException("wrong key or damaged data");

        return result[..^padding];
    }

    /// <summary>
    /// Handles the blocks from first up to, but not including, end. The first block of a later part
    /// is chained to the last cipher block of the part before, which is why the whole arrays are
    /// passed.
    /// </summary>
    void DecryptBlocks(byte[] from, byte[] to, int first, int end)
    {
        var cipher = MemoryMarshal.Cast<byte, ulong>(from);
        var plain = MemoryMarshal.Cast<byte, ulong>(to.AsSpan());
        for (int i = first; i < end; i += 2)
        {
            // Two at a time: each round waits for its tables, and the other block fills the wait.
            int next = Math.Min(i + 1, end - 1);
            var (a, b) = Crypt(cipher[i], cipher[next], backward);
            plain[next] = b ^ (next > 0 ? cipher[next - 1] : vector);
            plain[i] = a ^ (i > 0 ? cipher[i - 1] : vector);
        }
    }

    /// <summary>
    /// Runs both ways; only the order of the keys decides. The halves swap roles instead of places,
    /// so one pass of the loop does two rounds and uses four key words.
    /// </summary>
    static (ulong, ulong) Crypt(ulong one, ulong two, uint[] keys)
    {
        var (left1, right1) = Open(one);
        var (left2, right2) = Open(two);
        ref uint key = ref MemoryMarshal.GetArrayDataReference(keys);
        ref uint table = ref MemoryMarshal.GetArrayDataReference(tables);
        for (int i = 0; i < 32; i += 4)
        {
            left1 ^= Round(right1, ref Unsafe.Add(ref key, i), ref table);
            left2 ^= Round(right2, ref Unsafe.Add(ref key, i), ref table);
            right1 ^= Round(left1, ref Unsafe.Add(ref key, i + 2), ref table);
            right2 ^= Round(left2, ref Unsafe.Add(ref key, i + 2), ref table);
        }
        return (Close(left1, right1), Close(left2, right2));
    }

    /// <summary>The first permutation of the standard: mirror the rows, swap rows and columns, odd rows before even ones.</summary>
    static (uint Left, uint Right) Open(ulong block)
    {
        // Bytes 0 to 7 of the transposed block end up in the order 0, 2, 4, 6, 1, 3, 5, 7; the
        // lower four become the left half.
        block = SwapBits(SwapBits(Transpose(block), 8, 0x0000FF000000FF00), 16, 0x00000000FFFF0000);
        return (BitOperations.RotateRight((uint)block, 1), BitOperations.RotateRight((uint)(block >> 32), 1));
    }

    /// <summary>The same steps backwards.</summary>
    static ulong Close(uint left, uint right)
    {
        // Left goes on top here, although Open took it from the bottom. This is the exchange of
        // halves that ends the cipher, and without it the reversed keys would not undo an
        // encryption.
        ulong block = ((ulong)BitOperations.RotateLeft(left, 1) << 32) | BitOperations.RotateLeft(right, 1);
        return Transpose(SwapBits(SwapBits(block, 16, 0x00000000FFFF0000), 8, 0x0000FF000000FF00));
    }

    /// <summary>
    /// Needs two key words from key on and 512 table entries, as Unsafe.Add checks no bounds. The
    /// highest index is 448 + 63 = 511.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static uint Round(uint half, ref uint key, ref uint table)
    {
        // Neighbouring groups of six share two bits, so one word cannot hold them side by side.
        // The even groups are read from the half as it is, the odd ones after a turn by 4.
        uint a = half ^ key,
            b = BitOperations.RotateLeft(half, 4) ^ Unsafe.Add(ref key, 1);
        return Unsafe.Add(ref table, a >> 26)
            ^ Unsafe.Add(ref table, 64 + (b >> 26))
            ^ Unsafe.Add(ref table, 128 + ((a >> 18) & 63))
            ^ Unsafe.Add(ref table, 192 + ((b >> 18) & 63))
            ^ Unsafe.Add(ref table, 256 + ((a >> 10) & 63))
            ^ Unsafe.Add(ref table, 320 + ((b >> 10) & 63))
            ^ Unsafe.Add(ref table, 384 + ((a >> 2) & 63))
            ^ Unsafe.Add(ref table, 448 + ((b >> 2) & 63));
    }

    /// <summary>Sees the block as 8 rows of 8 bits and swaps rows and columns.</summary>
    static ulong Transpose(ulong x) =>
        SwapBits(SwapBits(SwapBits(x, 7, 0x00AA00AA00AA00AA), 14, 0x0000CCCC0000CCCC), 28, 0x00000000F0F0F0F0);

    /// <summary>Swaps the masked bits with those so many places above them.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static ulong SwapBits(ulong x, int distance, ulong mask)
    {
        // A bit is set where the two partners differ, and flipping both then swaps them: with
        // distance 1 and mask 1, 2 becomes 1. The mask must not overlap itself when shifted by the
        // distance.
        ulong differing = (x ^ (x >> distance)) & mask;
        return x ^ differing ^ (differing << distance);
    }

    /// <summary>Picks bits by their numbers in the standard, which counts from 1 at the highest of so many.</summary>
    static ulong Choose(ulong from, int size, byte[] choice)
    {
        ulong result = 0;
        // The first number listed becomes the highest bit of the result. With size 64, number 57
        // is the bit at shift 7.
        foreach (byte bit in choice)
            result = (result << 1) | ((from >> (size - bit)) & 1);
        return result;
    }

    /// <summary>
    /// Reads mix and substitution, which must stay declared above tables, because static fields are
    /// initialised in the order of the text.
    /// </summary>
    static uint[] MakeTables()
    {
        var made = new uint[512];
        for (int i = 0; i < made.Length; i++)
        {
            // The outer two of the six bits give the row, the inner four the column. For i = 27
            // (011011) that is row 1, column 13, where the first string has a 5, which is then
            // shifted to 0x50000000.
            int number = i / 64,
                row = (i >> 4 & 2) | (i & 1),
                column = i >> 1 & 15;
            uint four = Convert.ToUInt32(substitution[number].Substring(row * 16 + column, 1), 16) << (28 - 4 * number);
            made[i] = BitOperations.RotateRight((uint)Choose(four, 32, mix), 1);
        }
        return made;
    }
}
