namespace Orvel;

/// <summary>A hit on a thing of the stage.</summary>
public struct BattlePlayerHitSceneObjResult
{
    public bool bMiss;
    public float fDamage;
    public PlayerHitPro? HitPro;
    public Vector3 vHitPos;
}
