/*
 * Fills the fields of ClientSettings from XML by reflection. LoadConf walks over the static
 * fields, takes those marked with SettingAttribute, finds the element and attribute that the mark
 * names, and lets Read turn the text into the type that the field holds. What the text leaves out
 * mostly keeps its current value. Named flags are copied into mFlags last.
 */
using System.Reflection;
using System.Xml;

namespace Orvel;

// Reads the text "ClientSettings", whose values replace the current ones.
public static partial class ClientSettings
{
    public static void LoadConf()
    {
        if (ConfigMgr.Instance.GetConfigText(nameof(ClientSettings)) is not { } asset)
            return;

        ConfigMgr.Instance.UnloadConfigText(asset);
        var doc = Xml.Parse(asset.Text, out string? error, asset.Name);
        // A parse error is only logged; the loop below still runs on the document that the parser
        // returned.
        if (error != null)
            LogMgr.LogError(LogMgr.LOG_FUNCTION, $"{nameof(ClientSettings)}: {error}");

        // NonPublic is needed for the address properties, whose marks sit on their private backing
        // fields.
        const BindingFlags allStatic = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;
        foreach (var field in typeof(ClientSettings).GetFields(allStatic))
        {
            if (field.GetCustomAttribute<SettingAttribute>() is not { } setting)
                continue;
            // Without the element the field stays as it is, even if it is marked EmptyWhenMissing.
            if (XmlUtils.XmlGetOneChildElement(doc, setting.Element) is not { } element)
                continue;
            // "Protect" belongs to the element "Scene", and is ignored without it.
            if (setting.Element == "Protect" && XmlUtils.XmlGetOneChildElement(doc, "Scene") == null)
                continue;

            if (Read(element, setting, field) is { } value)
                field.SetValue(null, value);
        }

        if (XmlUtils.XmlGetOneChildElement(doc, "Flags") is { } flags)
            foreach (XmlAttribute flag in flags.Attributes)
                mFlags.Set(flag.Name, flag.Value);
        // Comes after the flags above, so the name given here replaces a flag called "Name".
        if (XmlUtils.XmlGetOneChildElement(doc, "AutoRun") is { } run)
            mFlags.Set("Name", run.GetAttribute("Name"));
    }

    /// <summary>The field's new value; null to keep the old one.</summary>
    static object? Read(XmlElement element, SettingAttribute setting, FieldInfo field)
    {
        // GetAttribute gives "" for a missing attribute, so a missing and an empty one are treated
        // alike.
        string text = element.GetAttribute(setting.Name);
        if (text == "" && !setting.EmptyWhenMissing)
            return null;

        // The type of the current value picks the conversion, not the field's name. An address not
        // yet read is null and falls to the last case, which keeps the text. For a bool just "1"
        // is true; "true" gives false.
        return field.GetValue(null) switch
        {
            float[] => element.Floats(setting.Name),
            string[] => text.Split(';'),
            bool => text == "1",
            int held => element.Int(setting.Name, held),
            long held => element.Long(setting.Name, held),
            float held => element.Float(setting.Name, held),
            Color => Opaque(element.Vec3(setting.Name)),
            _ => text,
        };
    }

    /// <summary>
    /// The text gives three components, so the alpha is set to 1 here.
    /// </summary>
    static Color Opaque(Vector3 rgb) => new(rgb.X, rgb.Y, rgb.Z, 1);
}
