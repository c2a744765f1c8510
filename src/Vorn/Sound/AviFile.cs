using System.Buffers.Binary;
using System.Text;

namespace Vorn;

/// <summary>
/// Takes an AVI file apart into the pictures of its first video stream and the samples of its first sound stream.
/// The file is a tree of chunks, each a name of four letters, a size and a body.
/// </summary>
sealed class AviFile
{
    const int ChunkHead = 8;
    const int NameSize = 4;
    const int DeepestList = 4;
    const float FastestRate = 240;
    const int NoStream = -1;

    // Byte offsets: of the scale and the rate in a stream's header, and of the codec in a picture stream's format.
    const int ScaleAt = 20;
    const int RateAt = 24;
    const int CodecAt = 16;

    // The sound format for plain samples: its size in bytes, and its number.
    const int PcmFormatSize = 16;
    const ushort Pcm = 1;

    readonly List<byte> samples = [];
    byte[] soundFormat = [];
    int streams;
    int pictureStream = NoStream;
    int soundStream = NoStream;

    /// <exception cref="InvalidDataException">The file is damaged, or no Motion JPEG film.</exception>
    public AviFile(ReadOnlySpan<byte> file)
    {
        if (!file.StartsWith("RIFF"u8) || !From(file, ChunkHead).StartsWith("AVI "u8))
            throw new InvalidDataException("it is no AVI file");

        ReadChunks(file, 0);
        if (Pictures.Count == 0)
            throw new InvalidDataException("it holds no picture");
    }

    public List<byte[]> Pictures { get; } = [];

    /// <summary>Pictures a second.</summary>
    public float Rate { get; private set; }

    /// <summary>There is a sound stream, but not one of plain samples.</summary>
    public bool HasPackedSound => soundStream != NoStream && !HasPcmFormat;

    bool HasPcmFormat =>
        soundFormat.Length >= PcmFormatSize && BinaryPrimitives.ReadUInt16LittleEndian(soundFormat) == Pcm;

    /// <summary>The sound as a WAV file; null when there is none that can be played.</summary>
    public byte[]? ToWave()
    {
        if (!HasPcmFormat || samples.Count == 0)
            return null;

        using var file = new MemoryStream();
        using var writer = new BinaryWriter(file);
        writer.Write("RIFF"u8);
        writer.Write(NameSize + ChunkHead + PcmFormatSize + ChunkHead + samples.Count);
        writer.Write("WAVEfmt "u8);
        writer.Write(PcmFormatSize);
        writer.Write(soundFormat, 0, PcmFormatSize);
        writer.Write("data"u8);
        writer.Write(samples.Count);
        writer.Write([.. samples]);
        return file.ToArray();
    }

    void ReadChunks(ReadOnlySpan<byte> chunks, int depth)
    {
        if (depth > DeepestList)
            throw new InvalidDataException("its lists lie too deep in each other");

        while (chunks.Length >= ChunkHead)
        {
            uint size = Number(chunks, NameSize);
            if (size > chunks.Length - ChunkHead)
                throw new InvalidDataException("it is cut off");

            ReadChunk(chunks[..NameSize], chunks.Slice(ChunkHead, (int)size), depth);
            int padding = (int)size % 2;
            chunks = From(chunks, ChunkHead + (int)size + padding);
        }
    }

    void ReadChunk(ReadOnlySpan<byte> name, ReadOnlySpan<byte> body, int depth)
    {
        if (name.SequenceEqual("RIFF"u8) || name.SequenceEqual("LIST"u8))
            ReadChunks(From(body, NameSize), depth + 1);
        else if (name.SequenceEqual("strh"u8))
            ReadStreamHeader(body);
        else if (name.SequenceEqual("strf"u8))
            ReadStreamFormat(body);
        else if (IsOfStream(name, pictureStream) && (name.EndsWith("dc"u8) || name.EndsWith("db"u8)))
            Pictures.Add(body.ToArray());
        else if (IsOfStream(name, soundStream) && name.EndsWith("wb"u8))
            samples.AddRange(body);
    }

    void ReadStreamHeader(ReadOnlySpan<byte> header)
    {
        int stream = streams++;
        if (header.StartsWith("auds"u8) && soundStream == NoStream)
            soundStream = stream;
        if (!header.StartsWith("vids"u8) || pictureStream != NoStream)
            return;

        pictureStream = stream;
        Rate = (float)Number(header, RateAt) / Number(header, ScaleAt);
        if (Rate is not (> 0 and <= FastestRate))
            throw new InvalidDataException($"it has a rate of {Rate} pictures a second");
    }

    /// <summary>
    /// Reads the format of a stream. It follows that stream's header, so it belongs to the one that was read last.
    /// </summary>
    void ReadStreamFormat(ReadOnlySpan<byte> format)
    {
        int stream = streams - 1;
        if (stream == soundStream)
            soundFormat = format.ToArray();
        if (stream != pictureStream)
            return;

        var codec = Field(format, CodecAt);
        if (!Ascii.EqualsIgnoreCase(codec, "MJPG"u8))
            throw new InvalidDataException($"its pictures are {Encoding.ASCII.GetString(codec)}, not Motion JPEG");
    }

    /// <summary>The name of a chunk of data begins with the two digits of its stream.</summary>
    static bool IsOfStream(ReadOnlySpan<byte> name, int stream) =>
        stream != NoStream && name[0] == '0' + stream / 10 && name[1] == '0' + stream % 10;

    static uint Number(ReadOnlySpan<byte> bytes, int at) => BinaryPrimitives.ReadUInt32LittleEndian(Field(bytes, at));

    static ReadOnlySpan<byte> Field(ReadOnlySpan<byte> bytes, int at) =>
        at + sizeof(uint) <= bytes.Length
            ? bytes.Slice(at, sizeof(uint))
            : throw new InvalidDataException("a header is too short");

    static ReadOnlySpan<byte> From(ReadOnlySpan<byte> bytes, int at) => bytes[Math.Min(at, bytes.Length)..];
}
