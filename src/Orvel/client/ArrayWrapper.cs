namespace Orvel;

public partial class ArrayWrapper
{
}
