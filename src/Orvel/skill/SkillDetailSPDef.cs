namespace Orvel;

/// <summary>An amount of SP, and which of the character's SP values it is about.</summary>
public struct SkillDetailSPDef
{
    /// <summary>-1 for none.</summary>
    public int index;
    public float value;

    public static SkillDetailSPDef Parse(string text)
    {
        if (text == "")
            return new() { index = -1 };

        var fps = new FunctionParamSet(text);
        return new() { index = fps.SafeI("spindex", 0), value = fps.SafeF("v", 0) };
    }
}
