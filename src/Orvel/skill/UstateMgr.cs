namespace Orvel;

public partial class UstateMgr
{
}
