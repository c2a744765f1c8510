/*
 * State of a resource update: files queued and to be deleted, flags and progress counters. The
 * result is static, so it does not depend on one component's life.
 */
namespace Orvel;

public partial class ResUpdate : Component
{
    public static ResUpdateResult? sResult;
    public List<string> lstFileDelete = [];
    public List<UpdateResNode> lstUpdateFileQueue = [];
    public FunctionParamSet? lstFlags;
    public long lLength;
    public int progress;
    public string sCurFileName = "";
    public int nTotalUpdateFileCount;
}
