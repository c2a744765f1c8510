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
