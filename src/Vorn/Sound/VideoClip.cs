using System.IO.Compression;

namespace Vorn;

/// <summary>A film: a ZIP file of JPG pictures in the order of their names, "rate.txt" with the pictures a second, and "sound.ogg" if it is heard.</summary>
public sealed class VideoClip : Asset
{
    const float UsualRate = 24;
    readonly byte[][] pictures;

    VideoClip(string name, byte[][] pictures, float rate, SoundClip? sound)
    {
        Name = name;
        this.pictures = pictures;
        Rate = rate;
        Sound = sound;
    }

    public float Length => pictures.Length / Rate;
    public float Rate { get; }
    public int Count => pictures.Length;
    public SoundClip? Sound { get; }

    /// <summary>The picture as it is stored.</summary>
    public byte[] Picture(int i) => pictures[i];

    /// <summary>Never fails: a damaged film has length 0 and ends at once, so that whoever waits for its end goes on.</summary>
    public static VideoClip Read(byte[] file, string name)
    {
        try
        {
            using var zip = new ZipArchive(new MemoryStream(file, false));
            var pictures = zip
                .Entries.Where(e => e.Name.EndsWith(".jpg", StringComparison.OrdinalIgnoreCase))
                .OrderBy(e => e.Name, StringComparer.Ordinal)
                .Select(Bytes)
                .ToArray();
            var sound = zip.GetEntry("sound.ogg") is { } heard ? SoundClip.Read(Bytes(heard), name) : null;
            var rate = UsualRate;
            if (
                zip.GetEntry("rate.txt") is { } told
                && !(
                    float.TryParse(System.Text.Encoding.ASCII.GetString(Bytes(told)), out rate)
                    && rate is > 0 and <= 240
                )
            )
                throw new InvalidDataException("rate.txt holds no rate");

            return new VideoClip(name, pictures, rate, sound);
        }
        catch (Exception e) when (e is not OutOfMemoryException)
        {
            Report.Error($"film {name}: {e.Message}");
            return new VideoClip(name, [], UsualRate, null);
        }
    }

    static byte[] Bytes(ZipArchiveEntry entry)
    {
        using var from = entry.Open();
        var into = new MemoryStream();
        from.CopyTo(into);
        return into.ToArray();
    }
}
