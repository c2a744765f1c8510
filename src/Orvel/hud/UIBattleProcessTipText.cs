namespace Orvel;

/// <summary>Tells one after the other how the goals of the stage go.</summary>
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

    /// <summary>How long a line shows that had to wait for its turn.</summary>
    public float fDuration = 3;

    [NotData]
    public readonly Queue<ShowLine> lstLines = new();

    /// <summary>By icon number: how the second text reads, and what is played.</summary>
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
                // Filled in, a format of mere brackets would no longer be found.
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
