namespace Orvel;

public partial class Ustate
{
}
