namespace Orvel;

public partial class BitwiseRecInGameVar
{
}
