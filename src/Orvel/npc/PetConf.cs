namespace Orvel;

public partial class PetConf
{
}
