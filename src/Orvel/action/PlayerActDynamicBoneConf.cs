namespace Orvel;

public partial class PlayerActDynamicBoneConf
{
}
