namespace Orvel;

public partial class UstateAurora
{
}
