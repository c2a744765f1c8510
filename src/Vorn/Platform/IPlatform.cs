namespace Vorn;

/// <summary>The machine below the engine: window, graphics, sound and input devices.</summary>
public interface IPlatform
{
    void Poll(InputFrame into);
    void Draw(DrawList list);
    void Sound(in SoundCommand command);
    void Copy(Texture source, RenderTexture? output, Material? through);
    void Read(RenderTexture? source, Texture into);

    /// <summary>Frees the platform's copy of a texture, mesh or shader.</summary>
    void Forget(Asset asset);
    bool Compiles(Shader shader);
    int Width { get; }
    int Height { get; }
    string Clipboard { get; set; }
    bool KeepAwake { set; }
    string DeviceModel { get; }
    string DeviceId { get; }
    void OpenUrl(string url);
    void Vibrate(int kind);
}
