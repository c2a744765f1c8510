namespace Orvel;

public partial class PetState
{
}
