namespace Orvel;

public partial class HitProSub
{
}
