namespace Orvel;

public partial class PlayerShake : Component
{
    public Node? trTarget;
    public Vector2 vShakeMag;
    public Vector3 vShakeCur;
    public bool fTimeSinceLastShake;
    public bool bRight;
}
