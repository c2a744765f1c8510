namespace Orvel;

public partial class PlayerComboKillCalc
{
}
