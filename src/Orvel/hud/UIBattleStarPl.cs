namespace Orvel;

public partial class UIBattleStarPl : Component
{
    public Node? btnOpen;
    public float fLastUpdateEllaps = 999f;
}
