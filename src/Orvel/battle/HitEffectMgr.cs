namespace Orvel;

public partial class HitEffectMgr
{
    public void Update(float dt, float timeScale) { }
}
