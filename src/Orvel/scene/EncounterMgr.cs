namespace Orvel;

public partial class EncounterMgr
{
}
