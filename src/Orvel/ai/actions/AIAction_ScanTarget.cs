namespace Orvel;

/// <summary>Looks for an enemy around the character, and makes it the character's target.</summary>
public sealed class AIAction_ScanTarget : AIPooledAction<AIAction_ScanTarget>
{
    public float fRadius;

    public static AIAction_ScanTarget CreateNew(float r)
    {
        var made = Take();
        made.fRadius = r;
        return made;
    }

    public override void UpdateFirst()
    {
        if (mPlayer.IsAlive())
            mPlayer.mTargetMgr?.ScanTarget(mPlayer.GetPos(), fRadius, "", null);
    }
}
