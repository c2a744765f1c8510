namespace Orvel;

public partial class HitProCallScript
{
}
