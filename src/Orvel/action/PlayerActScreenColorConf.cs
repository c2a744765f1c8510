namespace Orvel;

public partial class PlayerActScreenColorConf
{
}
