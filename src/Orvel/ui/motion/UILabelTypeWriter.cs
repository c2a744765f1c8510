namespace Orvel;

/// <summary>Types a text out, character by character; a coloured span comes whole.</summary>
public sealed class UILabelTypeWriter : Component
{
    /// <summary>If null, the label on the same node is used.</summary>
    public UITextLocalize? txtDest;

    /// <summary>Below 1 the text comes at once.</summary>
    public int nCharPerSec = 30;

    /// <summary>Seconds until typing goes on. It counts down.</summary>
    public float fSpecWaitSec;

    /// <summary>
    /// The character that marks the start of a paragraph in a text. It is not shown. The player can skip to the next
    /// paragraph.
    /// </summary>
    public char cParagraph = '|';

    [NotData]
    public Action<char>? CBShowChar;

    [NotData]
    public List<int> lstParagraphStart = [];

    [NotData]
    public string sTextCached = "";

    [NotData]
    public float fCurShowCount;

    /// <summary>How many characters of the translation there are for one character of the original text.</summary>
    float pace = 1;

    public bool IsDoing => fCurShowCount < sTextCached.Length;

    protected override void OnCreated() => FindLabel();

    // A screen may set the text before this has ever been active.
    void FindLabel() => txtDest ??= Node.Get<UITextLocalize>();

    public void ShowText(string sContent)
    {
        fCurShowCount = 0;
        FindLabel();
        if (!txtDest.IsAlive())
            return;

        sContent = Translate(sContent ?? "");
        lstParagraphStart.Clear();
        for (int i = sContent.IndexOf(cParagraph); i >= 0; i = sContent.IndexOf(cParagraph, i + 1))
            lstParagraphStart.Add(i - lstParagraphStart.Count);
        sTextCached = lstParagraphStart.Count == 0 ? sContent : sContent.Replace(cParagraph.ToString(), "");
        Show();
    }

    /// <summary>Translates the whole text in advance, since the label could not translate half a sentence.</summary>
    string Translate(string written)
    {
        string shown = DirectTranslationMgr.Find(written);
        // A translation takes as long to type as the original. Its paragraphs are joined by a space, which Chinese
        // sentences do not need.
        pace = written.Length > 0 ? (float)shown.Length / written.Length : 1;
        return shown == written ? shown : shown.Replace($"{cParagraph}", $" {cParagraph}");
    }

    public void SetParagraphChar(string s)
    {
        if (!string.IsNullOrEmpty(s))
            cParagraph = s[0];
    }

    protected override void OnStep()
    {
        if (!IsDoing)
            return;

        if (fSpecWaitSec > 0)
        {
            fSpecWaitSec -= Clock.Delta;
            return;
        }
        int before = (int)fCurShowCount;
        float typed = nCharPerSec > 0 ? Clock.Delta * nCharPerSec * pace : sTextCached.Length;
        fCurShowCount = Math.Min(fCurShowCount + typed, sTextCached.Length);
        Advance(before, (int)fCurShowCount);
    }

    void Advance(int from, int to)
    {
        if (from >= to)
            return;

        int open = sTextCached.IndexOf('<', from, to - from);
        int close = open < 0 ? -1 : sTextCached.IndexOf("</", open, StringComparison.Ordinal);
        int end = close < 0 ? -1 : sTextCached.IndexOf('>', close);
        if (end >= 0)
        {
            to = end + 1;
            fCurShowCount = to;
        }
        Show();
        for (int i = from; i < to && CBShowChar != null; i++)
            CBShowChar(sTextCached[i]);
    }

    void Show()
    {
        if (txtDest.IsAlive())
            txtDest.ShowStart(sTextCached, (int)fCurShowCount);
    }

    public void FastForwardToPos(int n)
    {
        fCurShowCount = Math.Clamp(n, 0, sTextCached.Length);
        Show();
    }

    public void FastForwardToEnd() => FastForwardToPos(sTextCached.Length);

    /// <summary>Skips to the start of the next paragraph or, if there is none, to the end of the text.</summary>
    public void FastForwardToParagraph()
    {
        for (int i = 0; i < lstParagraphStart.Count; i++)
            if (lstParagraphStart[i] > fCurShowCount)
            {
                FastForwardToPos(lstParagraphStart[i]);
                return;
            }
        FastForwardToEnd();
    }
}
