namespace Orvel;

public partial class ItemIdxNumPair
{
}
