namespace Orvel;

// What happens when a character's way is blocked.
public sealed partial class PlayerAI_BTree
{
    const float SideWalkTime = 3;
    const float NearEnough = 3;
    const float FirstStep = 0.05f;
    const float Stride = 1;
    const float HighestStep = 6;

    /// <summary>Limits the loop of <see cref="PlaceBeside"/>; no stage is that long.</summary>
    const int MostStrides = 1000;

    /// <summary>
    /// Has the character walk to one side if it is in the focused section or a neighbouring one, and
    /// <see cref="bAllowRandomMoveWhenBlocked"/> is set. Otherwise it reappears at <see cref="PlaceBeside"/>.
    /// </summary>
    public override void NotifyMoveTimeoutAndMoveBlocked()
    {
        if (!MayAct || mPlayer?.Battle is not { } battle)
            return;

        PlayerObj? self = battle.GetSelfPlayer();
        if (!mPlayer.IsAlive() || !self.IsAlive())
            return;

        var at = mPlayer.GetPos();
        int focus = battle.nFocusSectionIndex;
        var sections = battle.mGameScene?.mSections;
        int here = sections?.FindSectionByPosRadius(at.X, at.Z, 0, focus) ?? -1;
        bool nearFocus = focus >= 0 && here >= 0 && Math.Abs(here - focus) <= 1;
        if (nearFocus && bAllowRandomMoveWhenBlocked)
        {
            _RandomMoveSideWays(self);
            return;
        }
        mPlayer.SetPos(PlaceBeside(self.GetPos(), at, sections?.At(focus)));
        mPlayer.SetFaceToPlayer(self);
        mPlayer.SetAction(ActIds.Reappear, ActOverride.Always);
    }

    /// <summary>
    /// Finds a position for the character. Goes from the hero toward it in strides, and stops near the character, or
    /// where the section or its ground ends.
    /// </summary>
    static Vector3 PlaceBeside(Vector3 hero, Vector3 from, SceneSectionZone? section)
    {
        var place = StepTowards(hero, from, FirstStep);
        for (int stride = 0; section != null && stride < MostStrides; stride++)
        {
            if (Vector3.DistanceSquared(place, from) <= NearEnough * NearEnough)
                break;

            var next = StepTowards(place, from, Stride);
            if (!section.CheckCircleInZone2D(next.X, next.Z, 0))
                break;

            float ground = GameSceneEnvironment.CalcGroundY(next.X, next.Z, ClientSettings.fSceneFallPlaneY - 1);
            if (ground < ClientSettings.fSceneFallPlaneY || ground > next.Y + HighestStep)
                break;

            place = next;
        }
        return place;
    }

    static Vector3 StepTowards(Vector3 from, Vector3 to, float step)
    {
        var way = to - from;
        float far = MathF.Max(MathF.Abs(way.X), MathF.Max(MathF.Abs(way.Y), MathF.Abs(way.Z)));
        if (far <= 0)
            return to;

        way /= far; // the square of an absurd distance would be infinite
        float length = way.Length();
        return length * far <= step ? to : from + way * (step / length);
    }

    void _RandomMoveSideWays(PlayerObj self)
    {
        var way = self.GetPos() - mPlayer!.GetPos();
        var aside = Rng.Value < 0.5f ? new Vector2(way.Z, -way.X) : new Vector2(-way.Z, way.X);
        var to = mPlayer.GroundPos() + aside;
        Clear();
        PushActionMove(to.X, to.Y, SideWalkTime);
    }
}
