/*
 * Keeps an icon and a Ustate beside a total and a remaining time.
 */
namespace Orvel;

public partial class UIBattleSummonEffectBtn : Component
{
    public Image? imIcon;
    public float fTotalTime;
    public float fRemainTime;
    public Ustate? _ustate_cached;
}
