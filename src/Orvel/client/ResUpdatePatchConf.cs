/*
 * Lists the resources that a patch deletes and updates, with optional flags.
 */
namespace Orvel;

public partial class ResUpdatePatchConf
{
    public List<string> lstDel = [];
    public List<UpdateResNode> lstUpdate = [];
    public FunctionParamSet? lstFlags;
}
