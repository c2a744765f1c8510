namespace Orvel;

public partial class AutoDel : Component
{
    public float m_fDelDelay = 1f;
}
