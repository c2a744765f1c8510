namespace Orvel;

public partial class GameModel : Component
{
    public ModelTagPoint[] arModelTagPt = [];
    public GameModelPart[] arPart = [];
    public Vector3 vOriScale;
    public float fAnmFrameLenCached;
    public ClipPlayer? anmMain;

    public ModelTagPoint? GetTagPointByName(string sName) => Array.Find(arModelTagPt, point => point.sName == sName);
}
