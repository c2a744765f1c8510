namespace Orvel;

public partial class SyncDef
{
}
