/*
 * Shares one lazily created set of numbers for pet movement. GetPetConf returns null for every
 * idx, so callers must handle a missing configuration.
 */
namespace Orvel;

public partial class PetConfMgr
{
    public PetConf? GetPetConf(int idx) => null;

    static PetConfMgr? _inst;

    static PetConfMgr() => StaticState.Register(() => _inst = null);

    public static PetConfMgr Instance => _inst ??= new();

    public float beginfollowdist;
    public float followdist;
    public float speedmax;
    public float accelerate;
    public float brakedist;
    public float blinkdist = 9999f;
    public bool stickground;
}
