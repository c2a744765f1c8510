using System.Globalization;
using System.Reflection;
using System.Xml;

namespace Orvel;

// Reads the text "ClientSettings" over the values that hold.
public static partial class ClientSettings
{
    public static void LoadConf()
    {
        if (ConfigMgr.Instance.GetConfigText(nameof(ClientSettings)) is not { } asset)
            return;

        ConfigMgr.Instance.UnloadConfigText(asset);
        var doc = Xml.Parse(asset.Text, out var error, asset.Name);
        if (error != null)
            LogMgr.LogError(LogMgr.LOG_FUNCTION, $"{nameof(ClientSettings)}: {error}");

        foreach (
            var field in typeof(ClientSettings).GetFields(
                BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic
            )
        )
        {
            if (field.GetCustomAttribute<SettingAttribute>() is not { } setting)
                continue;
            if (XmlUtils.XmlGetOneChildElement(doc, setting.Element) is not { } element)
                continue;
            // Protection is a part of the scene's settings and goes with them.
            if (setting.Element == "Protect" && XmlUtils.XmlGetOneChildElement(doc, "Scene") == null)
                continue;

            if (Read(element, setting.Name, field) is { } value)
                field.SetValue(null, value);
        }

        if (XmlUtils.XmlGetOneChildElement(doc, "Flags") is { } flags)
            foreach (XmlAttribute flag in flags.Attributes)
                mFlags.Set(flag.Name, flag.Value);
        if (XmlUtils.XmlGetOneChildElement(doc, "AutoRun") is { } run)
            mFlags.Set("Name", run.GetAttribute("Name"));
    }

    /// <summary>Null: the field keeps its value.</summary>
    static object? Read(XmlElement element, string name, FieldInfo field)
    {
        string text = element.GetAttribute(name);
        // These follow the element: an attribute that is missing empties them.
        if (field.FieldType == typeof(float[]))
            return text == "" ? Array.Empty<float>() : GameUtils.String2FloatList(text);
        if (field.FieldType == typeof(string[]))
            return text.Split(';');
        if (field.FieldType == typeof(bool))
            return text == "1";
        if (field.Name == nameof(sLoginMusic))
            return text;

        if (text == "")
            return null;
        if (field.FieldType == typeof(int))
            return element.Int(name, (int)field.GetValue(null)!);
        if (field.FieldType == typeof(long))
            return long.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out long v) ? v : null;
        if (field.FieldType == typeof(float))
            return element.Float(name, (float)field.GetValue(null)!);
        if (field.FieldType == typeof(Color))
            return GameUtils.String2Vector3(text) is var c ? new Color(c.X, c.Y, c.Z, 1) : null;
        return text;
    }
}
