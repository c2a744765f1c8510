namespace Orvel;

public partial class BuyVariableQuery
{
}
