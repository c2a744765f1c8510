/*
 * Keeps a current line number and an optional nested run.
 */
namespace Orvel;

public partial class NPCDialogRun
{
    public NPCDialogRun? mSubRun;
    public int nCurDlgLine;
}
