namespace Orvel;

public partial class HitProCallTrigger
{
}
