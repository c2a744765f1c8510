namespace Orvel;

public partial class FaceTextureMgr
{
}
