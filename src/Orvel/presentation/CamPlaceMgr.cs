/*
 * Holds the camera places and targets, and the current one of each, null at first.
 */
namespace Orvel;

public partial class CamPlaceMgr : Singleton<CamPlaceMgr>
{
    public List<CamPlace> lstPlace = [];
    public List<CamTarget> lstTarg = [];
    public CamPlace? mCurPlace;
    public CamTarget? mCurTarg;
}
