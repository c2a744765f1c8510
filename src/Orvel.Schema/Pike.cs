using System.Runtime.InteropServices;

namespace Orvel;

/// <summary>
/// The stream cipher of the game link: three additive generators that clock each other by their carries. Each direction
/// of a link needs an object of its own.
/// </summary>
public sealed class Pike
{
    /// <summary>Mixed into every key; the server has the same number.</summary>
    public uint GENIUS_NUMBER { get; }

    /// <summary>
    /// Reads <see cref="GENIUS_NUMBER"/> from an installation's settings, where it is in hexadecimal. An empty text is
    /// 0.
    /// </summary>
    public static uint ParseNumber(string hex) => hex == "" ? 0 : Convert.ToUInt32(hex, 16);

    /// <summary>How many 32-bit words a generator remembers; a power of two.</summary>
    const int RingSize = 64;
    const uint RingMask = RingSize - 1;

    /// <summary>Bytes of keystream that are made at a time.</summary>
    const int BlockSize = 4096;

    public readonly pike_t ctx;

    public Pike(uint sd, uint number = 0)
    {
        GENIUS_NUMBER = number;
        ctx = new pike_t(sd ^ GENIUS_NUMBER);
        uint s = ctx.sd;
        uint pairsSwapped = (s & 0x55555555) << 1 | (s & 0xAAAAAAAA) >> 1;
        uint halvesSwapped = (~s & 0x0F0F0F0F) << 4 | (~s & 0xF0F0F0F0) >> 4;
        Seed(ctx.addikey[0], linearity(s), 55, 24);
        Seed(ctx.addikey[1], linearity(pairsSwapped), 57, 7);
        Seed(ctx.addikey[2], linearity(halvesSwapped), 58, 19);
    }

    static void Seed(ff_addikey_t key, uint sd, uint dis1, uint dis2)
    {
        key.sd = sd;
        key.dis1 = dis1;
        key.dis2 = dis2;
        key.index = RingSize - 1;
        key.carry = 0;
        uint word = sd;
        for (int slot = 0; slot < key.buffer.Length; slot++)
        {
            for (int step = 0; step < 32; step++)
                word = linearity(word);
            key.buffer[slot] = word;
        }
    }

    /// <summary>
    /// Enciphers or deciphers in place. Each call continues the keystream where the last one stopped.
    /// </summary>
    public byte[] codec(byte[] data, int size)
    {
        codec(data.AsSpan(0, size));
        return data;
    }

    public void codec(Span<byte> data)
    {
        while (data.Length > 0)
        {
            if (ctx.index == ctx.buffer.Length)
                _generate(ctx);
            int count = Math.Min(data.Length, ctx.buffer.Length - ctx.index);
            var stream = ctx.buffer.AsSpan(ctx.index, count);
            for (int i = 0; i < stream.Length; i++)
                data[i] ^= stream[i];
            ctx.index += count;
            data = data[count..];
        }
    }

    /// <summary>One step of the shift register that spreads a seed over a generator's ring.</summary>
    public static uint linearity(uint key) =>
        key >> 1 | (key ^ key >> 1 ^ key >> 2 ^ key >> 4 ^ key >> 6 ^ key >> 31) << 31;

    static void _addikey_next(ff_addikey_t key)
    {
        uint i = (key.index + 1) & RingMask;
        uint a = key.buffer[(i - key.dis1) & RingMask];
        uint b = key.buffer[(i - key.dis2) & RingMask];
        uint sum = unchecked(a + b);
        key.buffer[i] = sum;
        key.index = i;
        key.carry = sum < a || sum < b ? 1u : 0u;
    }

    static void _generate(pike_t ctx)
    {
        var a = ctx.addikey[0];
        var b = ctx.addikey[1];
        var c = ctx.addikey[2];
        var words = MemoryMarshal.Cast<byte, uint>(ctx.buffer.AsSpan());
        for (int i = 0; i < words.Length; i++)
        {
            // Generators with the majority's carry step on; all three do when their carries agree.
            uint majority = a.carry + b.carry + c.carry >= 2 ? 1u : 0u;
            bool stepA = a.carry == majority;
            bool stepB = b.carry == majority;
            bool stepC = c.carry == majority;
            if (stepA)
                _addikey_next(a);
            if (stepB)
                _addikey_next(b);
            if (stepC)
                _addikey_next(c);
            uint word = a.buffer[a.index] ^ b.buffer[b.index] ^ c.buffer[c.index];
            words[i] = BitConverter.IsLittleEndian
                ? word
                : System.Buffers.Binary.BinaryPrimitives.ReverseEndianness(word);
        }
        ctx.index = 0;
    }

    /// <summary>The whole state: the generators and the block of keystream in use.</summary>
    public sealed class pike_t(uint sd)
    {
        public uint sd { get; set; } = sd;

        /// <summary>The next unused byte of the block; the block's size if none is left.</summary>
        public int index { get; set; } = BlockSize;
        public ff_addikey_t[] addikey { get; } = [new(), new(), new()];
        public byte[] buffer { get; } = new byte[BlockSize];
    }

    /// <summary>One generator: a ring of its last 64 words, and the two lags whose words it adds.</summary>
    public sealed class ff_addikey_t
    {
        public uint sd { get; set; }
        public uint dis1 { get; set; }
        public uint dis2 { get; set; }
        public uint index { get; set; }
        public uint carry { get; set; }
        public uint[] buffer { get; } = new uint[RingSize];
    }
}
