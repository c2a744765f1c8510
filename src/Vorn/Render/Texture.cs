using StbImageSharp;
using StbImageWriteSharp;

namespace Vorn;

/// <summary>A picture: rows of RGBA bytes, the lowest row first.</summary>
public class Texture : Asset
{
    public const int MaxSize = 8192;
    const StbImageWriteSharp.ColorComponents Rgba = StbImageWriteSharp.ColorComponents.RedGreenBlueAlpha;

    static readonly Texture white = new(1, 1, [255, 255, 255, 255]) { Name = "white" };
    static readonly Texture black = new(1, 1, [0, 0, 0, 255]) { Name = "black" };
    public static Texture White => white;
    public static Texture Black => black;

    public Texture(int w, int h, byte[] rgba)
    {
        if (w < 1 || h < 1 || rgba.Length != w * h * 4)
            throw new ArgumentException($"{rgba.Length} bytes do not make a picture of {w} x {h}");

        Width = w;
        Height = h;
        Pixels = rgba;
    }

    protected Texture(int w, int h)
    {
        Width = Math.Max(w, 1);
        Height = Math.Max(h, 1);
    }

    public virtual int Width { get; }
    public virtual int Height { get; }
    public byte[]? Pixels { get; set; }

    /// <summary>Grows with each upload, so that a platform notices when its copy is out of date.</summary>
    public int Version { get; private set; }
    public bool Smooth { get; set; } = true;

    /// <summary>
    /// Whether the texture repeats beyond its edges. If not, the colours of the edges continue, as they always do in a
    /// <see cref="RenderTexture"/>.
    /// </summary>
    public bool Repeats { get; set; }

    /// <summary>The rows that the last upload has changed.</summary>
    public (int First, int Count) ChangedRows { get; private set; }

    /// <summary>Makes changed pixels visible to the platform.</summary>
    public void Upload() => Upload(0, Height);

    /// <summary>Makes changed pixels visible to the platform when only these rows have changed.</summary>
    public void Upload(int firstRow, int rows)
    {
        Version++;
        ChangedRows = (firstRow, rows);
    }

    /// <summary>Reads a PNG or JPG. If that fails, logs an error and returns null.</summary>
    public static Texture? Read(byte[] file, string name)
    {
        try
        {
            return Decode(file, name);
        }
        catch (Exception e) when (e is not OutOfMemoryException)
        {
            Report.Error($"picture {name}: {e.Message}");
            return null;
        }
    }

    /// <summary>Like <see cref="Read"/>, but for any thread: a bad file throws instead of being logged.</summary>
    internal static Texture Decode(byte[] file, string name)
    {
        using var header = new MemoryStream(file, false);
        if (ImageInfo.FromStream(header) is not { } info)
            throw new InvalidDataException("neither a PNG nor a JPG");
        if (info.Width is < 1 or > MaxSize || info.Height is < 1 or > MaxSize)
            throw new InvalidDataException($"a size of {info.Width} x {info.Height}");

        ImageResult image = Decode(file);
        FlipRows(image.Data, image.Width * 4);
        return new Texture(image.Width, image.Height, image.Data) { Name = name };
    }

    static ImageResult Decode(byte[] file)
    {
        try
        {
            return ImageResult.FromMemory(file, StbImageSharp.ColorComponents.RedGreenBlueAlpha);
        }
        catch (InvalidOperationException e) when (e.Message.Contains('\0'))
        {
            // If a PNG ends too early, the library's message is full of zeros.
            throw new InvalidDataException("the file is cut off or damaged", e);
        }
    }

    /// <summary>The picture as a PNG file. Empty if <see cref="Pixels"/> is null.</summary>
    public byte[] ToPng() => Encode((rows, into) => new ImageWriter().WritePng(rows, Width, Height, Rgba, into));

    /// <summary>
    /// The picture as a JPG file, without alpha. The quality is from 1 to 100. Empty if <see cref="Pixels"/> is null.
    /// </summary>
    public byte[] ToJpeg(int quality) =>
        Encode((rows, into) => new ImageWriter().WriteJpg(rows, Width, Height, Rgba, into, quality));

    byte[] Encode(Action<byte[], Stream> write)
    {
        if (Pixels is null)
            return [];

        byte[] rows = (byte[])Pixels.Clone();
        FlipRows(rows, Width * 4);
        using var into = new MemoryStream();
        write(rows, into);
        return into.ToArray();
    }

    static void FlipRows(byte[] pixels, int stride)
    {
        byte[] row = new byte[stride];
        for (int low = 0, high = pixels.Length - stride; low < high; low += stride, high -= stride)
        {
            Buffer.BlockCopy(pixels, low, row, 0, stride);
            Buffer.BlockCopy(pixels, high, pixels, low, stride);
            Buffer.BlockCopy(row, 0, pixels, high, stride);
        }
    }
}
