namespace Orvel;

public partial class PetObjMotion
{
}
