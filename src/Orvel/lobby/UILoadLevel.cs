namespace Orvel;

/// <summary>Shows how far the loading has come.</summary>
public sealed class UILoadLevel : TranslatedWidget
{
    public UILuaNode? nodeMain;
    public Slider? prog;
    public UITextLocalize? ltxtProg;

    /// <summary>Shown one after the other, each for an equal part of the loading; "{0}" is the percentage.</summary>
    public List<string> arProgFormat = [];

    /// <summary>The index of the format and the percentage that the text shows now.</summary>
    (int, int) shown = (-1, 0);

    protected override void OnFirstStep() =>
        nodeMain?.OnEventWithParam("OnShow", ScriptUtils.GetParams2(this, GameContext.mCurGameMode));

    /// <summary>Called every frame while a scene loads. The message is not shown.</summary>
    public void ShowProc(float fProg, string sMsg)
    {
        if (prog.IsAlive())
            prog.Value = fProg;
        if (!ltxtProg.IsAlive() || arProgFormat.Count == 0)
            return;

        int format = Math.Clamp((int)(arProgFormat.Count * fProg), 0, arProgFormat.Count - 1);
        int percent = Math.Clamp(Num.Round(fProg * 100), 0, 100);
        if (shown == (format, percent))
            return;

        shown = (format, percent);
        ltxtProg.Text = arProgFormat[format].With(percent);
    }

    protected override string[] Formats
    {
        get => [.. arProgFormat];
        set
        {
            arProgFormat = [.. value];
            shown = (-1, 0);
        }
    }

    // Unlike in other widgets, each format ends with the separator, and a translation may have more or fewer formats.
    public override string TranslationGetOuput() =>
        string.Concat(Formats.Select(static format => format + FormatList.Separator));

    public override void TranslationSetOutput(string s) =>
        Formats = s.Split(FormatList.Separator, StringSplitOptions.RemoveEmptyEntries);
}
