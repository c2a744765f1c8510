namespace Orvel;

public partial class ListWrapper
{
}
