namespace Orvel;

public partial class PlayerCombo
{
}
