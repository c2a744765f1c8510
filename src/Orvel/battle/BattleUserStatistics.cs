namespace Orvel;

public partial class BattleUserStatistics
{
    public void OnPlayerStateChange(int st_old, int st_new) { }
}
