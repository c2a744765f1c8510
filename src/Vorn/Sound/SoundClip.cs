using System.Buffers.Binary;
using NVorbis;

namespace Vorn;

/// <summary>A sound as it is stored, OGG or WAV. The device decodes it; its length is known without a device.</summary>
public sealed class SoundClip : Asset
{
    // A WAV file is a head and a row of chunks, each a name, a size and a body.
    const int FileHead = 12;
    const int NameSize = 4;
    const int ChunkHead = 8;
    const int FormatSize = 16;
    const int BytesPerSecondAt = 8;

    public SoundClip(string name, byte[] file, float length)
    {
        Name = name;
        File = file;
        Length = length;
    }

    /// <summary>In seconds.</summary>
    public float Length { get; }
    public byte[] File { get; }
    public bool IsWave => File.AsSpan().StartsWith("RIFF"u8);

    /// <summary>Throws if the bytes are neither kind of sound, or an OGG with more than two channels.</summary>
    public static SoundClip Read(byte[] file, string name) =>
        new(name, file, file.AsSpan().StartsWith("RIFF"u8) ? WavSeconds(file) : VorbisLength(file));

    static float VorbisLength(byte[] file)
    {
        try
        {
            using var reader = new VorbisReader(new MemoryStream(file, false), true);
            // The library turns 5.1 sound into noise, and the device would mix up the channels of most other layouts.
            if (reader.Channels > 2)
                throw new InvalidDataException(
                    $"an OGG with {reader.Channels} channels; the game plays those with 1 or 2"
                );

            return (float)reader.TotalTime.TotalSeconds;
        }
        catch (ArgumentException e) when (!file.AsSpan().StartsWith("OggS"u8))
        {
            throw new InvalidDataException("the file is neither OGG nor WAV", e);
        }
    }

    static float WavSeconds(ReadOnlySpan<byte> file)
    {
        uint bytesPerSecond = 0u;
        for (int at = FileHead; at + ChunkHead <= file.Length; )
        {
            uint size = BinaryPrimitives.ReadUInt32LittleEndian(file[(at + NameSize)..]);
            var body = file[(at + ChunkHead)..];
            if (file[at..].StartsWith("fmt "u8) && body.Length >= FormatSize)
                bytesPerSecond = BinaryPrimitives.ReadUInt32LittleEndian(body[BytesPerSecondAt..]);
            else if (file[at..].StartsWith("data"u8) && bytesPerSecond > 0)
                return Math.Min(size, (uint)body.Length) / (float)bytesPerSecond;
            if (size > body.Length)
                break;

            at += ChunkHead + (int)size + (int)(size & 1);
        }
        throw new InvalidDataException("a WAV file without sound");
    }
}
