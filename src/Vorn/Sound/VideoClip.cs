namespace Vorn;

/// <summary>
/// A film: Motion JPEG with PCM sound in an AVI file. Common converters write that, for example
/// <c>ffmpeg -i in.mp4 -c:v mjpeg -q:v 4 -c:a pcm_s16le -ac 2 out.avi</c>.
/// </summary>
public sealed class VideoClip : Asset
{
    readonly List<byte[]> pictures;

    VideoClip(string name, List<byte[]> pictures, float rate, SoundClip? sound)
    {
        Name = name;
        this.pictures = pictures;
        Rate = rate;
        Sound = sound;
    }

    /// <summary>In seconds.</summary>
    public float Length => pictures.Count / Rate;

    /// <summary>Pictures a second.</summary>
    public float Rate { get; }
    public int Count => pictures.Count;

    /// <summary>Null for a silent film.</summary>
    public SoundClip? Sound { get; }

    /// <summary>The picture as it is stored, a JPEG. Empty if the film goes on showing the one before it.</summary>
    public byte[] Picture(int i) => pictures[i];

    /// <summary>
    /// If the file cannot be read, logs that and returns a film of length 0, which ends as soon as it is played.
    /// </summary>
    public static VideoClip Read(byte[] file, string name)
    {
        try
        {
            var avi = new AviFile(file);
            if (avi.HasPackedSound)
                Report.Error($"film {name}: its sound is not PCM and stays silent");
            var sound = avi.ToWave() is { } wave ? SoundClip.Read(wave, name) : null;
            return new VideoClip(name, avi.Pictures, avi.Rate, sound);
        }
        catch (InvalidDataException e)
        {
            Report.Error($"film {name}: {e.Message}");
            return new VideoClip(name, [], 1, null);
        }
    }
}
