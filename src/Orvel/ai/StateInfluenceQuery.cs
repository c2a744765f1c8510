namespace Orvel;

public partial class StateInfluenceQuery
{
}
