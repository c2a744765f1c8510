namespace Orvel;

public partial class PlayerActSceneEffectConf
{
}
