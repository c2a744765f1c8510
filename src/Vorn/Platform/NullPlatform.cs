/*
 * Takes the place of a real machine by appending each copy, read, sound, opened address and
 * vibration to a list in call order, for a test to inspect afterwards. Nothing here empties the
 * lists, so entries pile up while the object lives. Polling leaves the input as it was.
 */
namespace Vorn;

/// <summary>
/// A platform without a window or devices. It records what the engine draws, plays and opens, for tests.
/// </summary>
public sealed class NullPlatform : IPlatform
{
    /// <summary>
    /// Draw.Width follows from these two: 1024 by 768 gives 1080 * 1024 / 768 = 1440.
    /// </summary>
    public int Width { get; set; } = 1920;
    public int Height { get; set; } = 1080;
    public DrawList? LastDraw { get; private set; }
    public List<SoundCommand> Sounds { get; } = [];
    public List<string> Opened { get; } = [];
    public List<int> Vibrations { get; } = [];
    public List<(Texture From, RenderTexture? To, Material? Through)> Copies { get; } = [];

    /// <summary>Cameras that drew on demand, outside the frame's list.</summary>
    public List<(Camera Camera, RenderTexture? To)> Renders { get; } = [];
    public List<(RenderTexture? From, Texture Into)> Reads { get; } = [];
    public string Clipboard { get; set; } = "";
    public bool KeepAwake { get; set; }
    public string DeviceModel => "none";
    public string DeviceId => "none";

    public void Poll(InputFrame into) { }

    public void Draw(DrawList list)
    {
        // A frame's list replaces the one before. Other lists leave LastDraw alone and add an
        // entry for each pass, so three passes give three Renders.
        if (list.IsFrame)
            LastDraw = list;
        else
            foreach (var pass in list.Passes)
                Renders.Add((pass.Camera, pass.Target));
    }

    public void Sound(in SoundCommand command) => Sounds.Add(command);

    public void Copy(Texture source, RenderTexture? output, Material? through) => Copies.Add((source, output, through));

    public void Read(RenderTexture? source, Texture into) => Reads.Add((source, into));

    public void Forget(Asset asset) { }

    public bool Compiles(Shader shader) => true;

    public void OpenUrl(string url) => Opened.Add(url);

    public void Vibrate(int kind) => Vibrations.Add(kind);
}
