using System.Xml;

namespace Orvel;

/// <summary>The settings of a camera shake, read from XML.</summary>
public sealed class BattleCameraShakeConfig
{
    public Vector3 vShakeDir;

    /// <summary>In seconds.</summary>
    public float fShakeDuration;

    /// <summary>
    /// Whose acts and projectiles make the camera shake: one of <see cref="Audience"/>. For hits there are only two
    /// cases: below 1, all hits shake it; from 1 on, only those that the player's hero deals or takes.
    /// </summary>
    public int nHideFromOther;

    public void ParseXml(XmlElement el)
    {
        vShakeDir = el.Vec3("Dir");
        fShakeDuration = el.Float("Duration");
        nHideFromOther = el.Int("HideFromOther");
    }
}
