namespace Orvel;

/// <summary>Copies texts to the clipboard.</summary>
public sealed class ClipboardHelper
{
    public static ClipboardHelper Instance => new();

    public static void Copy(string text)
    {
        if (Engine.Current is { } engine)
            engine.Platform.Clipboard = text;
    }

    /// <summary>
    /// Copies the path of the screenshot, and shows that path to the player: a computer has no common way to share.
    /// </summary>
    public static void OnShare()
    {
        string picture = Path.Combine(Files.Data, "Screenshot.png");
        Copy(picture);
        HUDInfo.Instance.ShowNotifyMsg(picture, Color.White);
    }
}
