namespace Orvel;

/// <summary>A hit on a scene object.</summary>
public struct BattlePlayerHitSceneObjResult
{
    public bool bMiss;
    public float fDamage;
    public PlayerHitPro? HitPro;
    public Vector3 vHitPos;
}
