namespace Orvel;

/// <summary>
/// Walks through the lines of a story dialog. After a choice it holds the run of the chosen dialog, and the line
/// that plays is that of the innermost run.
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
    /// The next line, or none when the dialog has ended. A dialog that runs out of lines counts as seen.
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
