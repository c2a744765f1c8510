using System.Xml;

namespace Orvel;

/// <summary>A shake of the camera, as configurations name it.</summary>
public sealed class BattleCameraShakeConfig
{
    public Vector3 vShakeDir;

    /// <summary>In seconds.</summary>
    public float fShakeDuration;

    /// <summary>From 1 on only those see it whose own character takes part.</summary>
    public int nHideFromOther;

    public void ParseXml(XmlElement el)
    {
        vShakeDir = el.Vec3("Dir");
        fShakeDuration = el.Float("Duration");
        nHideFromOther = el.Int("HideFromOther");
    }
}
