namespace Orvel;

public partial class PlayerShadow : Component
{
    public Vector3 _vPosCache;
}
