namespace Orvel;

public partial class UstateModelEffectConf
{
}
