namespace Orvel;

public partial class BattleMainCamCtrl_TrackPlayersCenter
{
}
