namespace Orvel;

public partial class SceneObjConfMgr
{
}
