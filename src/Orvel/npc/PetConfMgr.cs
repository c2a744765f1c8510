namespace Orvel;

public partial class PetConfMgr
{
    public float beginfollowdist;
    public float followdist;
    public float speedmax;
    public float accelerate;
    public float brakedist;
    public float blinkdist = 9999f;
    public bool stickground;
}
