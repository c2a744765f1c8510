using System.Xml;

namespace Orvel;

/// <summary>The settings of a camera shake, read from XML.</summary>
public sealed class BattleCameraShakeConfig
{
    public Vector3 vShakeDir;

    /// <summary>In seconds.</summary>
    public float fShakeDuration;

    /// <summary>
    /// Says when the camera shakes. For acts and projectiles, this is the <see cref="Audience"/> to which their owner
    /// has to belong. For hits, below 1 means all hits, and 1 or more only those that the player's hero deals or takes.
    /// </summary>
    public int nHideFromOther;

    public void ParseXml(XmlElement el)
    {
        vShakeDir = el.Vec3("Dir");
        fShakeDuration = el.Float("Duration");
        nHideFromOther = el.Int("HideFromOther");
    }
}
