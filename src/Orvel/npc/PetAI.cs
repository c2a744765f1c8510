namespace Orvel;

public partial class PetAI
{
}
