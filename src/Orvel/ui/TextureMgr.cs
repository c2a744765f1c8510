namespace Orvel;

public partial class TextureMgr
{
}
