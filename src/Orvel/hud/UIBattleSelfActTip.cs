namespace Orvel;

public partial class UIBattleSelfActTip : Component
{
    public float fShowIntervalMin = 0.2f;
    public float fLastTipEllaps = 999f;
}
