namespace Orvel;

public partial class AIParamMgr
{
}
