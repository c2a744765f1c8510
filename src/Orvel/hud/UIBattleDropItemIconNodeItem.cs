namespace Orvel;

public partial class UIBattleDropItemIconNodeItem
{
    public bool bIsEnded;
    public Image? picIcon;
    public float fTimeEllaps;
    public Vector3 vPosTemp;
}
