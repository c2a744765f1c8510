namespace Orvel;

/// <summary>Shows what hits throw about: so much that it can be seen, and no more than the machine can bear.</summary>
public class HitEffectMgr
{
    public void Update(float fDeltaRealTime, float fTimeScale) { }
    public void AddHitEffect_Player(PlayerHitProEffectObjConf effconf, PlayerHitResult hitres) { }
    public void AddHitEffectSimple(string sFile, PlayerObj? plTarg) { }
    public void AddHitEffectLink(string sFile, PlayerObj? plAtt, PlayerObj? plTarg) { }
    public void NotifySceneChanged() { }
    public void DestroyAll() { }
}
