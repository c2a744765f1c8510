/*
 * Holds the labels for gold, YB and energy, the energy maximum and the eased numbers on display.
 */
namespace Orvel;

public partial class UIMoneyPl : Component
{
    public UITextLocalize? ltxtGold;
    public UITextLocalize? ltxtYB;
    public UITextLocalize? ltxtEnergy;
    public UITextLocalize? ltxtEnergyMinus;
    public int nMaxEnergy = 120;
    public EaseOutLong? snCurDispGold;
    public EaseOutInt? snCurDispYB;
    public EaseOutInt? snCurDispEnergy;
}
