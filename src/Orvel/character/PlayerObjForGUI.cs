namespace Orvel;

public partial class PlayerObjForGUI : PlayerObj
{
    public float fUpdateTimeScale = 1f;
}
