namespace Orvel;

public partial class UstateConfig
{
}
