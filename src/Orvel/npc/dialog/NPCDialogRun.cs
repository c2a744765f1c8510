namespace Orvel;

/// <summary>
/// Steps through the lines of a story dialog. A dialog that is chosen on the way runs as <see cref="mSubRun"/>, and the
/// current line is that of the innermost run.
/// </summary>
public sealed class NPCDialogRun
{
    public NPCDialogRun? mSubRun;
    public NPCDialogChainScriptGroup? mDlgConf;
    public int nCurDlgLine;

    public void StartFresh(NPCDialogChainScriptGroup? conf)
    {
        mSubRun = null;
        mDlgConf = conf;
        nCurDlgLine = 0;
    }

    public void Clear() => StartFresh(null);

    public void StartSubDlg(NPCDialogChainScriptGroup subdlgconf)
    {
        mSubRun = new();
        mSubRun.StartFresh(subdlgconf);
    }

    public NPCDialogChainScriptLine? GetCurLine()
    {
        var run = this;
        while (run.mDlgConf != null && run.mSubRun is { } sub)
            run = sub;
        return run.mDlgConf?.At(run.nCurDlgLine);
    }

    /// <summary>
    /// The last line with this operation, from the current line to the end of the dialog; null if there is none.
    /// </summary>
    internal NPCDialogChainScriptLine? FindLastAhead(string op)
    {
        for (int i = (mDlgConf?.Count ?? 0) - 1; i >= nCurDlgLine; i--)
            if (mDlgConf!.At(i) is { } line && line.op == op)
                return line;
        return mSubRun?.FindLastAhead(op);
    }

    /// <summary>
    /// Goes on to the next line. Null when the dialog has ended: then it is marked as seen, unless it ended with a
    /// chosen dialog.
    /// </summary>
    public NPCDialogChainScriptLine? Advance()
    {
        if (mSubRun is { } sub)
        {
            if (sub.Advance() is { } line)
                return line;

            if (sub.mDlgConf is { } ended && NPCDialogConf.Instance.GetDlgIndex(ended.idx) is { } index)
            {
                mSubRun = null;
                if (index.return_op != "return")
                    nCurDlgLine++;
                return GetCurLine();
            }
        }
        nCurDlgLine++;
        if (GetCurLine() is { } next)
            return next;

        if (mDlgConf != null)
            NPCDialogMgr.Instance.MarkDialogComplete(mDlgConf.idx);
        return null;
    }
}
