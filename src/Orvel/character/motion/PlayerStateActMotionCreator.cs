/*
 * Turns an XML element into a motion: its "Type" attribute picks the class, and the new object
 * then reads its own values from the same element.
 */
using System.Xml;

namespace Orvel;

/// <summary>Makes the motions that acts and scripts name.</summary>
public static class PlayerStateActMotionCreator
{
    public static PlayerStateActMotion? CreateMotionByType(string s) =>
        s switch
        {
            "Teleport" => new PlayerStateActMotion_Teleport(),
            "Linear" => new PlayerStateActMotion_Linear(),
            "EaseOut" => new PlayerStateActMotion_EaseOut(),
            "Shake" => new PlayerStateActMotion_Shake(),
            _ => null,
        };

    /// <summary>
    /// Null for an unknown type, whose element is then not read further.
    /// </summary>
    public static PlayerStateActMotion? Parse(XmlElement el)
    {
        var motion = CreateMotionByType(el.GetAttribute("Type"));
        motion?.Parse(el);
        return motion;
    }
}
