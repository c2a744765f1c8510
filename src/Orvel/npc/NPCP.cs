namespace Orvel;

public partial class NPCP : NPC
{
    public int nSceneObjIdx;
}
