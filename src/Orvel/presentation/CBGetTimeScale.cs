namespace Orvel;

public partial class CBGetTimeScale
{
}
