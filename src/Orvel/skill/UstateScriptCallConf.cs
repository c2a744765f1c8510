namespace Orvel;

public partial class UstateScriptCallConf
{
}
