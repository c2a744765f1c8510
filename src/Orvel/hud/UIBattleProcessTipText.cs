namespace Orvel;

/// <summary>Shows tips about the progress of the stage's goals, one after the other.</summary>
public sealed class UIBattleProcessTipText : Component
{
    public struct ShowLine
    {
        public int nIcon;
        public string text;
        public string text2;
    }

    const float FirstDuration = 3;

    public Node? pl;
    public UITextLocalize? ltxt;
    public UITextLocalize? ltxt2;
    public Animator? ant;

    /// <summary>
    /// Seconds for which a line is shown if it had to wait for another line. Otherwise, it is shown for
    /// <see cref="FirstDuration"/>.
    /// </summary>
    public float fDuration = 3;

    [NotData]
    public readonly Queue<ShowLine> lstLines = new();

    /// <summary>
    /// The format of <see cref="ShowLine.text2"/> for each icon number. <see cref="lstAnmClip"/> has the animation for
    /// each.
    /// </summary>
    [NotData]
    public readonly string[] lstFormats = ["", "进行中【{0}】", "【{0}】", "注意【{0}】", "【{0}】"];

    [NotData]
    public readonly string[] lstAnmClip = ["Doing", "Doing", "Succ", "Warning", "Fail"];

    [NotData]
    public float fTimeRemain;

    protected override void OnFirstStep()
    {
        if (lstLines.Count == 0)
            pl.Show(false);
    }

    public void ShowText(string stext, string? stext2, int nIcon)
    {
        bool known = (uint)nIcon < (uint)lstFormats.Length;
        lstLines.Enqueue(
            new()
            {
                nIcon = nIcon,
                text = DirectTranslationMgr.Find(stext),
                // Translated before it is filled in: a format of mere brackets would not be recognised afterwards.
                text2 =
                    string.IsNullOrEmpty(stext2) || !known
                        ? ""
                        : DirectTranslationMgr.Find(lstFormats[nIcon]).Replace("{0}", stext2),
            }
        );
        if (lstLines.Count > 1)
            return;

        fTimeRemain = FirstDuration;
        Refresh();
    }

    /// <summary>Called once a frame by the HUD: counts down the time of the line that is shown.</summary>
    public void OnUpdate()
    {
        if (lstLines.Count == 0)
            return;

        fTimeRemain -= Clock.Delta;
        if (fTimeRemain > 0)
            return;

        lstLines.Dequeue();
        if (lstLines.Count > 0)
            fTimeRemain = fDuration;
        Refresh();
    }

    void Refresh()
    {
        bool any = lstLines.TryPeek(out var line);
        pl.Show(any);
        if (!any)
            return;

        ltxt.Write(line.text);
        ltxt2.Write(line.text2);
        if ((uint)line.nIcon < (uint)lstAnmClip.Length)
            ant.PlayState(lstAnmClip[line.nIcon]);
    }
}
