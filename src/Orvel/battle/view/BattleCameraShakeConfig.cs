using System.Xml;

namespace Orvel;

/// <summary>The settings of a camera shake, read from XML.</summary>
public sealed class BattleCameraShakeConfig
{
    public Vector3 vShakeDir;

    /// <summary>In seconds.</summary>
    public float fShakeDuration;

    /// <summary>
    /// For whose acts and projectiles the camera shakes: one of <see cref="Audience"/>. For a hit, any value from 1 on
    /// means that the player's hero has to be its attacker or its victim.
    /// </summary>
    public int nHideFromOther;

    public void ParseXml(XmlElement el)
    {
        vShakeDir = el.Vec3("Dir");
        fShakeDuration = el.Float("Duration");
        nHideFromOther = el.Int("HideFromOther");
    }
}
