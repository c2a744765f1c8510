namespace Orvel;

public partial class PlayerActBehitOverride : PlayerActScriptCallConf
{
}
