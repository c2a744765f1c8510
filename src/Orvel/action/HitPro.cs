namespace Orvel;

public partial class HitPro
{
}
