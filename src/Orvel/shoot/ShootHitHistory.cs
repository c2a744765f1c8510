namespace Orvel;

/// <summary>The victims of a projectile's attack boxes in its current state, each with the box that hit it.</summary>
public sealed class ShootHitHistory
{
    /// <summary>Stands for all boxes when it is recorded in place of a box's id.</summary>
    public const int AnyBox = -1;

    public record struct HitRec(GameSceneEntity ent, int AttBoxID);

    public readonly List<HitRec> lstHitRec = [];

    public void Add(GameSceneEntity ent, int nBoxID) => lstHitRec.Add(new(ent, nBoxID));

    public bool CheckHist(GameSceneEntity ent, int nBoxID)
    {
        for (int i = 0; i < lstHitRec.Count; i++)
            if (lstHitRec[i].ent == ent && (lstHitRec[i].AttBoxID == AnyBox || lstHitRec[i].AttBoxID == nBoxID))
                return true;
        return false;
    }

    public int GetHitCount() => lstHitRec.Count;

    public GameSceneEntity? GetLast() => lstHitRec.Count > 0 ? lstHitRec[^1].ent : null;

    public void Clear() => lstHitRec.Clear();
}
