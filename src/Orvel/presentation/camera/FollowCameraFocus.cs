namespace Orvel;

/// <summary>
/// Keeps its node on the ground at the point that the battle's camera looks at, but between the near and the far edge
/// of the section in focus.
/// </summary>
public sealed class FollowCameraFocus : Component
{
    /// <summary>Metres that it keeps from the section's near edge.</summary>
    public float fMoveBoundsMarginMinZ = 1;

    /// <summary>Metres that it keeps from the section's far edge.</summary>
    public float fMoveBoundsMarginMaxZ = 1;

    [NotData]
    public BattleMainCamCtrl? CamCtrlCached;

    protected override void OnStep()
    {
        if (!CamCtrlCached.IsAlive())
            CamCtrlCached = (Battle.Cur?.mGameScene as BattleScene)?.mCamCtrl;
        if (!CamCtrlCached.IsAlive())
            return;

        var at = CamCtrlCached.vTargetPosCached;
        if (Battle.Cur?.GetFocusedSection() is { } section)
        {
            var area = section.GetRect();
            float near = area.Y + fMoveBoundsMarginMinZ;
            at.Z = Math.Clamp(at.Z, near, MathF.Max(area.Y + area.Height - fMoveBoundsMarginMaxZ, near));
        }
        GameSceneEnvironment.SnapToGround(ref at);
        Node.Position = at;
    }
}
