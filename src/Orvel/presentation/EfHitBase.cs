/*
 * Adds to an effect the parameters of its hit, null until set.
 */
namespace Orvel;

public partial class EfHitBase : EfObj
{
    public HitEffStartParam? mStartParam;
    public float fReducableTime = 999f;
}
