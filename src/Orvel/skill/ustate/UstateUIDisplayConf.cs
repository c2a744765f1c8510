namespace Orvel;

/// <summary>What the battle's screen shows of a ustate.</summary>
public struct UstateUIDisplayConf
{
    public string sIcon;

    /// <summary>
    /// The text that floats up when the ustate is added. The values in it are for all stacks, or with
    /// <see cref="bTextFlyShowIncrement"/> only for the new ones.
    /// </summary>
    public string sTextFly;
    public bool bTextFlyShowIncrement;
    public string sTextFlyIcon;

    /// <summary>The text over the character's head.</summary>
    public string sHeadText;

    /// <summary>
    /// "time" shows the time left, "stack" the number of stacks out of 10,000; anything else shows no bar.
    /// </summary>
    public string sWarningBarType;
    public bool bWarningFillInvert;

    /// <summary>"round" for the round gauge.</summary>
    public string sWarningShape;
    public Color clWarningBar;
    public bool bImportentOnUI;
    public string sName;
    public string sDetailFormat;
}
