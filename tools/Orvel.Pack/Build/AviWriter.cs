namespace Orvel.Packing;

/// <summary>
/// Writes a film as an AVI file with Motion JPEG and 16-bit mono PCM, as converters do.
/// </summary>
sealed class AviWriter(int width, int height, int rate, int sampleRate)
{
    const int SampleSize = sizeof(short);
    const int BitmapHeaderSize = 40;
    const short BitsPerPixel = 24;
    const short Pcm = 1;
    const int HasIndex = 0x10;
    const int KeyFrame = 0x10;

    readonly List<(byte[] Name, byte[] Body)> chunks = [];
    int pictures;
    int samples;

    /// <summary>Adds a picture, and the sound that goes with it.</summary>
    public void Add(byte[] jpeg, ReadOnlySpan<short> sound)
    {
        chunks.Add(([.. "00dc"u8], jpeg));
        chunks.Add(([.. "01wb"u8], [.. System.Runtime.InteropServices.MemoryMarshal.AsBytes(sound)]));
        pictures++;
        samples += sound.Length;
    }

    public byte[] ToBytes()
    {
        byte[] header = List("hdrl"u8, Chunk("avih"u8, MainHeader()), PictureStream(), SoundStream());
        byte[] movie = List("movi"u8, [.. chunks.Select(chunk => Chunk(chunk.Name, chunk.Body))]);
        return Chunk("RIFF"u8, [.. "AVI "u8, .. header, .. movie, .. Chunk("idx1"u8, Index())]);
    }

    byte[] MainHeader() => Numbers(1_000_000 / rate, 0, 0, HasIndex, pictures, 0, 2, 0, width, height, 0, 0, 0, 0);

    byte[] PictureStream()
    {
        byte[] format =
        [
            .. Numbers(BitmapHeaderSize, width, height, Pair(1, BitsPerPixel)),
            .. "MJPG"u8,
            .. Numbers(width * height * 3, 0, 0, 0, 0),
        ];
        return List("strl"u8, StreamHeader("vidsMJPG"u8, rate, pictures, 0), Chunk("strf"u8, format));
    }

    byte[] SoundStream()
    {
        byte[] format = Numbers(Pair(Pcm, 1), sampleRate, sampleRate * SampleSize, Pair(SampleSize, 8 * SampleSize));
        return List("strl"u8, StreamHeader("auds\0\0\0\0"u8, sampleRate, samples, SampleSize), Chunk("strf"u8, format));
    }

    /// <summary>
    /// The numbers after kind and codec are: flags, priority, lead, scale, rate, start, length, buffer, quality, sample
    /// size, frame.
    /// </summary>
    static byte[] StreamHeader(ReadOnlySpan<byte> kindAndCodec, int perSecond, int length, int sampleSize) =>
        Chunk("strh"u8, [.. kindAndCodec, .. Numbers(0, 0, 0, 1, perSecond, 0, length, 0, -1, sampleSize, 0, 0)]);

    /// <summary>The index of all chunks. Offsets count from the name of the list that holds them.</summary>
    byte[] Index()
    {
        var index = new List<byte>();
        int at = "movi"u8.Length;
        foreach (var (name, body) in chunks)
        {
            index.AddRange([.. name, .. Numbers(KeyFrame, at, body.Length)]);
            at += Chunk(name, body).Length;
        }
        return [.. index];
    }

    static byte[] List(ReadOnlySpan<byte> name, params byte[][] items) =>
        Chunk("LIST"u8, [.. name, .. items.SelectMany(item => item)]);

    static byte[] Chunk(ReadOnlySpan<byte> name, byte[] body) =>
        [.. name, .. Numbers(body.Length), .. body, .. new byte[body.Length % 2]];

    static byte[] Numbers(params int[] numbers) => [.. numbers.SelectMany(BitConverter.GetBytes)];

    /// <summary>Puts two numbers of 16 bits into one, the first in its lower half.</summary>
    static int Pair(int first, int second) => first | second << 16;
}
