namespace Orvel;

public partial class GachaContentConf
{
}
