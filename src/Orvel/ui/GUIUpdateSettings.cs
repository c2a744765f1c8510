/*
 * Carries the interface's fonts on a node; LoadSetting fetches it from the GUISettings content, or
 * gives null.
 */
namespace Orvel;

/// <summary>The fonts of the interface.</summary>
public sealed class GUIUpdateSettings : Component
{
    public Font?[] arFontOri = [];

    public static GUIUpdateSettings? LoadSetting() =>
        ContentFiles.Load<Node>("Object/GUI/GUISettings")?.Get<GUIUpdateSettings>();
}
