namespace Orvel;

public partial class PetEffectMgr
{
}
