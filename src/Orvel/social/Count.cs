namespace Orvel;

public partial class Count
{
}
