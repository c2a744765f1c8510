namespace Orvel;

public partial class PetStateConf
{
}
